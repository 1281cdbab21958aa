import { StyleSheet, View } from 'react-native';
import { Sticker } from '@/brand/Sticker';
import { useTheme } from '@/theme/useTheme';
import { artStyles } from './artStyles';
import { Card } from './Card';
import { Item } from './Item';
import { Text } from './Text';

/** Two pages that stay: a recipe, and the plan of a day that is shared. */
export function PagesCards() {
  const styles = artStyles(useTheme());
  return (
    <View style={sizes.table}>
      <Card tilt={-5} style={[sizes.card, sizes.recipe]}>
        <Text style={styles.kicker}>RECIPE</Text>
        <Text style={[styles.head, sizes.head]}>Grandma’s pie 🤫</Text>
        <Item text="Cheese" />
        <Item text="More cheese" />
      </Card>
      <Card tilt={3} style={[sizes.card, sizes.plan]}>
        <Text style={styles.kicker}>RUN SHEET</Text>
        <Text style={[styles.head, sizes.head]}>Saturday’s match</Text>
        <Row time="9:00" text="Ben warms up" />
        <Row time="9:30" text="Kick-off, yay!" />
        <Row time="11:00" text="Hot dogs!" />
        <Sticker small label="SHARED" tilt={6} style={sizes.sticker} />
      </Card>
    </View>
  );
}

function Row({ time, text }: { time: string; text: string }) {
  const theme = useTheme();
  const styles = artStyles(theme);
  return (
    <View style={sizes.row}>
      <Text style={[styles.text, sizes.time, theme.brand.secondaryStrong, sizes.words]}>
        <Text style={{ color: theme.colors.accentText }}>{time}</Text>
      </Text>
      <Text style={[styles.text, sizes.words]}>{text}</Text>
    </View>
  );
}

const sizes = StyleSheet.create({
  table: { width: 320, height: 272 },
  card: { position: 'absolute', width: 220 },
  recipe: { top: 0, left: 0 },
  plan: { top: 122, right: 0 },
  head: { fontSize: 15, lineHeight: 20, marginTop: 2 },
  row: { flexDirection: 'row', gap: 12, marginTop: 6 },
  time: { minWidth: 34 },
  words: { fontSize: 13, lineHeight: 18, flexShrink: 1 },
  sticker: { position: 'absolute', top: -12, right: -10 },
});
