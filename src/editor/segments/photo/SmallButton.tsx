import { Pressable, Text } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

type SmallButtonProps = { text: string; label?: string; onPress: () => void };

/** The one thing to do about a photo. */
export function SmallButton({ text, label = text, onPress }: SmallButtonProps) {
  const styles = themed(useTheme());
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={8}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  button: {
    paddingVertical: 6,
    paddingHorizontal: 14,
    borderRadius: 16,
    backgroundColor: colors.accent,
  },
  pressed: { opacity: 0.8 },
  text: { ...brand.secondaryStrong, fontSize: 14, color: colors.onAccent },
}));
