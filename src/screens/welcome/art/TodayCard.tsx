import { StyleSheet } from 'react-native';
import { markedWords } from '@/editor/reading/markedWords';
import { parseDayKey, todayKey } from '@/model/time/dayKey';
import { useTheme } from '@/theme/useTheme';
import { artStyles } from './artStyles';
import { Card } from './Card';
import { Item } from './Item';
import { Text } from './Text';

/** A day with two notes. */
export function TodayCard() {
  const theme = useTheme();
  const styles = artStyles(theme);
  return (
    <Card tilt={-2} style={sizes.card}>
      <Text style={styles.head}>Today</Text>
      <Text style={styles.small}>{todaysDate()}</Text>
      <Text style={styles.title}>To the shops</Text>
      <Item done text="Treats for Biscuit" />
      <Item text="Flowers for Grandma" />
      <Item text="Batteries for Ben’s torch" />
      <Text style={styles.title}>My Note</Text>
      <Text style={styles.text}>
        Mia, why do dogs eat {markedWords('so much?', theme.colors.highlight)}
      </Text>
    </Card>
  );
}

const todaysDate = () =>
  parseDayKey(todayKey()).toLocaleDateString(undefined, {
    calendar: 'gregory',
    weekday: 'long',
    day: 'numeric',
    month: 'long',
  });

const sizes = StyleSheet.create({ card: { width: 300 } });
