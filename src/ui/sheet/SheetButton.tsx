import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Touchable } from '../Touchable';

export type SheetButtonProps = {
  label: string;
  /** A complete label for screen readers, if the visible one needs its surroundings. */
  'aria-label'?: string;
  onPress: () => void;
  /** For the sheet's main button. */
  filled?: boolean;
  disabled?: boolean;
  /** Shows a spinner and disables the button. */
  busy?: boolean;
};

export function SheetButton(props: SheetButtonProps) {
  const { label, onPress, filled, busy = false, disabled = busy } = props;
  const { colors } = useTheme();
  const accent = useAccent();
  const font = useUIFont();
  const color = filled ? colors.onAccent : colors.accentText;
  return (
    <Touchable
      role="button"
      aria-label={props['aria-label']}
      onPress={onPress}
      disabled={disabled}
      aria-busy={busy}
      ripple={filled ? 'rgba(255,255,255,0.25)' : undefined}
      style={[
        styles.button,
        filled && { backgroundColor: accent },
        disabled && !busy && styles.disabled,
      ]}
    >
      {/* While busy, the invisible text keeps the button's width. */}
      <Text style={[font('600', 15, 20), { color, opacity: busy ? 0 : 1 }]}>{label}</Text>
      {busy && (
        <View style={styles.spinner}>
          <ActivityIndicator aria-hidden size="small" color={color} />
        </View>
      )}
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
  spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
