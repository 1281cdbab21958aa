import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Touchable } from '../Touchable';

export type SheetButtonProps = {
  label: string;
  /** In full, for those who don't see what stands around it. */
  'aria-label'?: string;
  onPress: () => void;
  /** The one that does what the sheet is for. */
  filled?: boolean;
  disabled?: boolean;
  /** It was pressed, and is at it. */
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
      {/* The word keeps the button as wide as it was. */}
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
