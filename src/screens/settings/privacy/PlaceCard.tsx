import { Text, View } from 'react-native';
import { wordsLayout } from '@/editor/rows/rowLayout';
import type { Colour } from '@/theme/colour';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon, type Ionicon } from '@/ui/Icon';

type PlaceCardProps = {
  icon: Ionicon;
  title: string;
  /** How much is in this place. */
  count: number;
  lines: readonly string[];
  tint: Colour;
};

/**
 * A card for a place where notes are kept, with their number. Screen readers read it as a whole.
 */
export function PlaceCard({ icon, title, count, lines, tint }: PlaceCardProps) {
  const styles = themed(useTheme());
  const font = useUIFont();
  const [first, ...others] = lines;
  return (
    <View
      accessible
      role="img"
      aria-label={`${title}: ${count}. ${lines.join('. ')}`}
      style={styles.card}
    >
      <Icon fallback={icon} size={22} color={tint} />
      <Text style={[font('600', 15, 20), styles.title]}>{title}</Text>
      <Text style={[font('700', 34, 41), { color: tint }]}>{count}</Text>
      <Text style={[font('400', 13, 18), styles.text]}>{first}</Text>
      {others.map((line) => (
        <Text key={line} style={[font('400', 13, 18), styles.secondary]}>
          {line}
        </Text>
      ))}
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  card: { ...wordsLayout(), gap: 6, padding: 16, borderRadius: 22, backgroundColor: colors.cell },
  // Two lines, so that cards beside each other line up.
  title: { minHeight: 40, color: colors.text },
  text: { color: colors.text },
  secondary: { color: colors.secondary },
}));
