import { Text, View, type ViewStyle } from 'react-native';
import { stepTally } from '@/editor/edits/rowEdits';
import { mirrored } from '@/editor/rows/mirrored';
import { StepButton } from '@/editor/rows/StepButton';
import type { TallyRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { announce } from '@/platform/announce';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { impactAsync } from '@/ui/haptics';

type CounterProps = { blockId: string; segId: string; row: TallyRow };

/** The count of a tally row, between the buttons that change it. */
export function Counter({ blockId, segId, row }: CounterProps) {
  const styles = themed(useTheme());
  const name = visibleText(row.text).trim() || 'Count';
  const count = String(row.count);
  const step = (by: 1 | -1) => {
    void impactAsync('light');
    stepTally(blockId, segId, row.id, by);
  };
  const press = (by: 1 | -1) => {
    const next = Math.max(0, row.count + by);
    if (next !== row.count) step(by);
    // A slider tells its value by itself, and a button beside it doesn't.
    announce(String(next));
  };
  return (
    <View style={[styles.counter, mirrored(edge, row)]}>
      <StepButton
        step={-1}
        label={`Take one from ${name}`}
        isAtEnd={row.count <= 0}
        onPress={() => press(-1)}
      />
      <View
        accessible
        role="slider"
        aria-label={name}
        aria-valuemin={0}
        aria-valuenow={row.count}
        aria-valuetext={count}
        accessibilityActions={STEPS}
        onAccessibilityAction={({ nativeEvent }) =>
          step(nativeEvent.actionName === 'increment' ? 1 : -1)
        }
      >
        <Text style={styles.count}>{count}</Text>
      </View>
      <StepButton step={1} label={`Add one to ${name}`} onPress={() => press(1)} />
    </View>
  );
}

const edge: ViewStyle = { marginLeft: 'auto', marginRight: -7 };

const STEPS = [{ name: 'increment' }, { name: 'decrement' }];

const themed = makeStyles(({ content, colors }) => ({
  counter: { flexDirection: 'row', alignItems: 'center' },
  count: {
    ...content.body,
    ...content.bodyBold,
    fontSize: 20,
    lineHeight: 26,
    minWidth: 28,
    textAlign: 'center',
    fontVariant: ['tabular-nums'],
    color: colors.text,
  },
}));
