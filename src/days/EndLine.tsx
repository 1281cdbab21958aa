import { Text, View } from 'react-native';
import { Squiggle } from '@/brand/Squiggle';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** Closes a list of notes. It tells a screen reader nothing that the list doesn't. */
export function EndLine({ text }: { text: string }) {
  const styles = themed(useTheme());
  return (
    <View style={styles.end} aria-hidden importantForAccessibility="no-hide-descendants">
      <Text style={styles.text}>{text}</Text>
      <Squiggle />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  end: { alignItems: 'center', gap: 8, paddingTop: 32 },
  text: { ...brand.metadata, color: colors.endLine, textAlign: 'center' },
}));
