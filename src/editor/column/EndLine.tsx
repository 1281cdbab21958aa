import { Text, View } from 'react-native';
import { Squiggle } from '@/brand/Squiggle';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** Closes a list of notes. It tells a screen reader nothing that the list doesn't. */
export function EndLine({ text, shown }: { text: string; shown: boolean }) {
  const styles = themed(useTheme());
  return (
    <View
      style={[styles.end, !shown && styles.hidden]}
      aria-hidden
      importantForAccessibility="no-hide-descendants"
    >
      <Text style={styles.text}>{text}</Text>
      <Squiggle />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  end: { alignItems: 'center', gap: 8, paddingTop: 32 },
  hidden: { opacity: 0 },
  text: { ...brand.metadata, color: colors.endLine, textAlign: 'center' },
}));
