import { Text, View } from 'react-native';
import { WithSquiggle } from '@/brand/WithSquiggle';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

/** Says where yesterday's notes went, when the day changes while Today is on screen. */
export function FreshPage() {
  const styles = themed(useTheme());
  return (
    <View style={styles.middle}>
      <WithSquiggle text="A fresh page" style={styles.title} />
      <Text style={styles.line}>Yesterday is safe in Calendar.</Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  middle: { alignItems: 'center', gap: 8, paddingTop: 56, userSelect: 'none' },
  title: { ...brand.searchTitle, color: colors.text, textAlign: 'center' },
  line: { ...brand.address, color: colors.secondary, textAlign: 'center' },
}));
