import { ActivityIndicator } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { Row } from '@/ui/sheet/Row';

type ActionRowProps = {
  label: string;
  /** Stands in the label's place while it is being done. */
  busyLabel: string;
  busy: boolean;
  onPress: () => void;
};

/**
 * The button of a section that calls the server. It isn't disabled while busy, so it keeps the
 * focus.
 */
export function ActionRow({ label, busyLabel, busy, onPress }: ActionRowProps) {
  const { colors } = useTheme();
  return (
    <Row
      label={busy ? busyLabel : label}
      labelStyle={{ color: colors.accentText }}
      right={busy && <ActivityIndicator size="small" color={colors.accentText} />}
      onPress={busy ? () => {} : onPress}
    />
  );
}
