import { useLocalSearchParams } from 'expo-router';
import { Pressable, ScrollView, Text, View } from 'react-native';

const WEEKS = Array.from({ length: 5 }, (_, week) =>
  Array.from({ length: 7 }, (_, day) => week * 7 + day + 1),
);
/** As many as our calendar shows at once: what is still open, and the first days. */
const FIRST = '5';

/** A month and a list of plain rows. */
export default function Calendar() {
  const { rows = FIRST } = useLocalSearchParams<{ rows?: string }>();
  return (
    <ScrollView>
      {WEEKS.map((week) => (
        <View key={week[0]} style={{ flexDirection: 'row' }}>
          {week.map((day) => (
            <Pressable key={day} role="button" aria-label={`Day ${day}`} style={{ flex: 1 }}>
              <Text>{day}</Text>
            </Pressable>
          ))}
        </View>
      ))}
      <View role="region" aria-label="Your days">
        {Array.from({ length: Number(rows) }, (_, row) => (
          <Pressable key={row} role="link">
            <Text>Row {row}</Text>
            <Text numberOfLines={1}>Note 1 · Note 2 · Note 3</Text>
            <Text numberOfLines={2}>Bread, Milk and a few other things</Text>
          </Pressable>
        ))}
      </View>
    </ScrollView>
  );
}
