import { Pressable, Text, View } from 'react-native';
import { writeSegment } from '@/editor/edits/writeNote';
import { mirrored } from '@/editor/rows/mirrored';
import type { Sided } from '@/editor/rows/rowSides';
import { StepButton } from '@/editor/rows/StepButton';
import type { SumSegment } from '@/model/records';
import { type Amount, formatTotal, splitTotal } from '@/model/text/money';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { selectionAsync } from '@/ui/haptics';

type SplitRowProps = { blockId: string; seg: SumSegment; total: Amount; words: Sided };

const MOST_PEOPLE = 50;

/** What each pays when a sum is shared. */
export function SplitRow({ blockId, seg, total, words }: SplitRowProps) {
  const styles = themed(useTheme());
  const people = seg.split ?? 1;
  const splitBetween = (wanted: number) => {
    void selectionAsync();
    const split = Math.min(MOST_PEOPLE, Math.max(1, wanted));
    writeSegment(blockId, seg.id, (sum) =>
      sum.type === 'sum' && sum.split !== split ? { ...sum, split } : sum,
    );
  };
  if (people < 2) {
    return (
      <Pressable
        role="button"
        aria-label="Split the bill"
        hitSlop={8}
        style={({ pressed }) => [mirrored(styles.chip, words), pressed && styles.pressed]}
        onPress={() => splitBetween(2)}
      >
        <Text style={styles.chipText}>Split ÷</Text>
      </Pressable>
    );
  }
  const share = `${formatTotal(splitTotal(total, people))} each`;
  return (
    <View style={mirrored(styles.line, words)}>
      <StepButton step={-1} label="One fewer person" onPress={() => splitBetween(people - 1)} />
      <Text style={styles.people} aria-live="polite">{`${people} people`}</Text>
      <StepButton step={1} label="One more person" onPress={() => splitBetween(people + 1)} />
      <Text style={mirrored(styles.share, words)}>{share}</Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  chip: {
    alignSelf: 'flex-end',
    marginTop: 8,
    marginRight: -6,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 14,
    backgroundColor: colors.accentSoft,
  },
  pressed: { opacity: 0.6 },
  chipText: { ...brand.secondary, fontSize: 14, color: colors.accentSoftText },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    marginTop: 4,
    marginLeft: -7,
  },
  people: { ...brand.secondary, color: colors.text },
  share: {
    ...brand.secondary,
    flexGrow: 1,
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
    color: colors.text,
  },
}));
