import { StyleSheet, View } from 'react-native';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { Row } from '@/ui/sheet/Row';

type SourceRowProps = {
  icon: Ionicon;
  label: string;
  detail: string;
  busy: boolean;
  /** How much is read, from 0 to 1, where that is known. */
  progress?: number;
  /** For a row that opens what lies below it. */
  expanded?: boolean;
  onPress: () => void;
};

/** A place to bring something in from. */
export function SourceRow({ icon, busy, progress = 0, ...row }: SourceRowProps) {
  const { colors } = useTheme();
  const accent = useAccent();
  return (
    <View>
      <Row
        {...row}
        leading={<Icon fallback={icon} size={22} color={colors.accentText} />}
        value={busy ? 'Reading…' : undefined}
      />
      {busy && progress > 0 && (
        <View
          role="progressbar"
          aria-label={row.label}
          aria-valuenow={Math.round(progress * 100)}
          style={[styles.bar, { width: `${progress * 100}%`, backgroundColor: accent }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, bottom: 0, height: 3 },
});
