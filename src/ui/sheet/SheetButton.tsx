import { StyleSheet, Text } from 'react-native';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Touchable } from '../Touchable';

export type SheetButtonProps = {
  label: string;
  onPress: () => void;
  /** The one that does what the sheet is for. */
  filled?: boolean;
  disabled?: boolean;
  /** It was pressed, and is at it. */
  busy?: boolean;
};

export function SheetButton({ label, onPress, filled, busy, disabled = busy }: SheetButtonProps) {
  const { colors } = useTheme();
  const accent = useAccent();
  const font = useUIFont();
  return (
    <Touchable
      role="button"
      onPress={onPress}
      disabled={disabled}
      aria-busy={busy}
      ripple={filled ? 'rgba(255,255,255,0.25)' : undefined}
      style={[styles.button, filled && { backgroundColor: accent }, disabled && styles.disabled]}
    >
      <Text style={[font('600', 15, 20), { color: filled ? colors.onAccent : colors.accentText }]}>
        {label}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 44,
    borderRadius: 22,
    paddingHorizontal: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  disabled: { opacity: 0.4 },
});
