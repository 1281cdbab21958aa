import { StyleSheet, Text } from 'react-native';
import { Squiggle } from '@/brand/Squiggle';
import type { DayKey } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { Touchable } from '@/ui/Touchable';
import { startBlockOn } from '../edits/editSession';

/** Where the first note of an empty day begins. */
export function DraftField({ dayKey }: { dayKey: DayKey }) {
  const { content, colors } = useTheme();
  return (
    <Touchable
      role="button"
      ripple="transparent"
      style={styles.line}
      onPress={() => startBlockOn(dayKey, 'text')}
    >
      <Text style={[content.body, { color: colors.secondary }]}>Start typing</Text>
      <Squiggle />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
});
