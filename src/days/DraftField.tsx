import { Pressable, Text } from 'react-native';
import { startBlockOn } from '@/editor/editing';
import type { DayKey } from '@/model/records';
import { useTheme } from '@/theme/useTheme';

/** Where the first note of an empty day begins. */
export function DraftField({ dayKey }: { dayKey: DayKey }) {
  const { content, colors } = useTheme();
  return (
    <Pressable role="button" onPress={() => startBlockOn(dayKey, 'text')}>
      <Text style={[content.body, { color: colors.secondary }]}>Start typing</Text>
    </Pressable>
  );
}
