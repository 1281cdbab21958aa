import { StyleSheet, Text } from 'react-native';
import { useAccent, useTheme } from '@/theme/useTheme';
import { Touchable } from '../Touchable';

type SheetButtonProps = {
  label: string;
  onPress: () => void;
  /** The one that does what the sheet is for. */
  filled?: boolean;
  disabled?: boolean;
};

export function SheetButton({ label, onPress, filled, disabled = false }: SheetButtonProps) {
  const { colors } = useTheme();
  const accent = useAccent();
  return (
    <Touchable
      role="button"
      onPress={onPress}
      disabled={disabled}
      ripple={filled ? 'rgba(255,255,255,0.25)' : undefined}
      style={[styles.button, filled && { backgroundColor: accent }, disabled && styles.disabled]}
    >
      <Text style={[styles.label, { color: filled ? colors.onAccent : colors.accentText }]}>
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
  label: { fontSize: 15, fontWeight: '600' },
});
