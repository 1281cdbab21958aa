import { StyleSheet, Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { NativeSwitch } from '@/ui/sheet/NativeSwitch';
import { Touchable } from '@/ui/Touchable';

type ChoiceProps = {
  title: string;
  detail: string;
  on: boolean;
  onChange: (next: boolean) => void;
};

/** A switch of the introduction. The setting can be changed later. */
export function Choice({ title, detail, on, onChange }: ChoiceProps) {
  const styles = themed(useTheme());
  return (
    <Touchable
      role="switch"
      aria-checked={on}
      aria-label={title}
      accessibilityHint={detail}
      style={styles.box}
      onPress={() => onChange(!on)}
    >
      <View style={styles.words}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.detail}>{detail}</Text>
      </View>
      <NativeSwitch inRow on={on} onChange={onChange} label={title} />
    </Touchable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 16,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
  words: { flex: 1 },
  title: { ...brand.secondaryStrong, color: colors.text },
  detail: { ...brand.metadata, color: colors.secondary },
}));
