import { StyleSheet } from 'react-native';
import { WithSquiggle } from '@/brand/WithSquiggle';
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
      <WithSquiggle text="Start typing" style={[content.body, { color: colors.secondary }]} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: { justifyContent: 'center', minHeight: 44 },
});
