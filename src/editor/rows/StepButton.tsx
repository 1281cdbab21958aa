import { Pressable, StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon } from '@/ui/Icon';

type StepButtonProps = {
  step: 1 | -1;
  /** What one more or one less means here. */
  label: string;
  /** Dims it where it can't count further. It isn't disabled, or it would lose the keyboard's focus. */
  isAtEnd?: boolean;
  onPress(): void;
};

/** Counts one up or down. */
export function StepButton({ step, label, isAtEnd = false, onPress }: StepButtonProps) {
  const { colors } = useTheme();
  const [icon, fill, ink] =
    step === 1
      ? (['add', colors.accentSoft, colors.accentSoftText] as const)
      : (['remove', colors.subtle, colors.secondary] as const);
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={6}
      style={({ pressed }) => [styles.button, { opacity: isAtEnd ? 0.5 : pressed ? 0.6 : 1 }]}
      onPress={onPress}
    >
      <View style={[styles.mark, { backgroundColor: fill }]}>
        <Icon fallback={icon} size={18} color={ink} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: circle(44),
  mark: circle(30),
});
