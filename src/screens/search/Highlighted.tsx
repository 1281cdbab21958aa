import { Text } from 'react-native';
import { withMatchInSight } from '@/model/search/excerpt';
import type { TextRange } from '@/model/text/textRange';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Marked } from '@/ui/text/Marked';

/** A piece of a note with what was found in it. */
export function Highlighted({ text, ranges }: { text: string; ranges: readonly TextRange[] }) {
  const styles = themed(useTheme());
  const { excerpt, matches } = withMatchInSight({ excerpt: text, matches: ranges });
  return (
    <Text numberOfLines={2} style={styles.text}>
      <Marked text={excerpt} ranges={matches} style={styles.found} />
    </Text>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  text: { ...brand.secondary, color: colors.secondary },
  found: { ...brand.secondaryStrong, color: colors.text, backgroundColor: colors.highlight },
}));
