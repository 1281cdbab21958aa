import { Text } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** What the user typed, while the toast tells what Smart Format made of it. */
export function TypedCard({ blockId }: { blockId: string }) {
  const styles = themed(useTheme());
  const text = useUI(({ toast }) => (toast?.typed?.blockId === blockId ? toast.typed.text : null));
  if (text === null) return null;
  return (
    <Animated.View
      entering={FadeIn.duration(160)}
      exiting={FadeOut.duration(120)}
      style={styles.box}
    >
      <Text style={styles.caption}>YOU TYPED</Text>
      <Text style={styles.text}>{text}</Text>
    </Animated.View>
  );
}

const themed = makeStyles(({ brand, colors, dark }) => ({
  box: {
    marginTop: 12,
    padding: 12,
    gap: 4,
    borderRadius: 14,
    backgroundColor: dark ? 'rgba(238,242,247,0.06)' : 'rgba(15,17,21,0.04)',
  },
  caption: { ...brand.secondaryStrong, fontSize: 12, letterSpacing: 0.5, color: colors.secondary },
  text: { ...brand.secondary, fontSize: 13, lineHeight: 18, color: colors.secondary },
}));
