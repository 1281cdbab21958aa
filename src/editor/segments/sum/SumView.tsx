import { type ReactNode, useCallback } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { changeRow, returnInColumn, returnInItem } from '@/editor/edits/operations';
import { Field } from '@/editor/field/Field';
import { SoughtText } from '@/editor/reading/Sought';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { focusEnd } from '@/editor/rows/focusEnd';
import { mirrored } from '@/editor/rows/mirrored';
import { ReadRow } from '@/editor/rows/ReadRow';
import { RowField } from '@/editor/rows/RowField';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout } from '@/editor/rows/rowLayout';
import { inOneLine, type RowPlace, type RowWords } from '@/editor/rows/rowWords';
import { WrittenRows } from '@/editor/rows/WrittenRows';
import { rowIsEmpty } from '@/model/notes/emptiness';
import { focusKeys } from '@/model/notes/focusKeys';
import type { SumRow, SumSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { type Amount, readAmounts, sumAmounts } from '@/model/text/money';
import { notInTotal } from '@/model/text/notInTotal';
import { useUI } from '@/state/useUI';
import { useTheme } from '@/theme/useTheme';
import { SplitRow } from './SplitRow';
import { SumTotal } from './SumTotal';
import { shownAmount } from './shownAmount';

const WORDS: RowWords = { name: 'Sum row', first: 'What for', next: 'Next' };
const NO_AMOUNT = '0.00';

/** Amounts and what they were for, with their total. */
export function SumView({ editing, ...view }: SegmentViewProps<SumSegment>) {
  const { block, seg } = view;
  const total = sumAmounts(seg.items.map((row) => row.amount));
  // While a row is being typed, nobody can tell yet whether it will count.
  const typedKey = useUI(({ focusedKey }) => (editing ? focusedKey : null));
  const missing = notInTotal(
    seg.items.filter(
      ({ id }) => focusKeys.amount(id) !== typedKey && focusKeys.item(id) !== typedKey,
    ),
  );
  const words = seg.items.map(({ text }) => text).join(' ');
  return (
    <View>
      {editing ? <WrittenSum {...view} /> : <ReadSum {...view} total={total} />}
      <SumTotal {...{ total, missing, words }} />
      <SplitRow blockId={block.id} seg={seg} total={total} words={words} />
    </View>
  );
}

type SumProps = Omit<SegmentViewProps<SumSegment>, 'editing'>;

function ReadSum({ seg, startEdit, a11y, total }: SumProps & { total: Amount }) {
  const { content, colors } = useTheme();
  const amounts = readAmounts(seg.items.map((row) => row.amount));
  return (
    <View role="list">
      {seg.items.map((row, index) => {
        const amount = shownAmount(row.amount, amounts[index], total);
        const label = `${visibleText(row.text)}, ${amount}`;
        const color = amount ? colors.text : colors.endLine;
        return (
          <ReadRow
            key={row.id}
            rowId={row.id}
            {...{ label, startEdit, a11y }}
            style={mirrored(rowLayout.beside, row.text)}
          >
            <RowText row={row} empty={WORDS.first} startEdit={startEdit} />
            <SoughtText
              text={amount || NO_AMOUNT}
              style={[content.body, mirrored(styles.amount, row.text), { color }]}
            />
          </ReadRow>
        );
      })}
    </View>
  );
}

function WrittenSum({ block, seg }: SumProps) {
  const blockId = block.id;
  const { id: segId, items } = seg;
  const renderRow = useCallback(
    (row: SumRow, index: number, handle: ReactNode) => (
      <WrittenRow {...{ blockId, segId, index, row, handle }} />
    ),
    [blockId, segId],
  );
  return <WrittenRows {...{ blockId, segId, renderRow }} rows={items} />;
}

type WrittenRowProps = RowPlace & { row: SumRow; handle: ReactNode };

/** Return goes from the text to the amount, and from there to the next row; Backspace goes back. */
function WrittenRow({ row, handle, ...place }: WrittenRowProps) {
  const { content } = useTheme();
  const { blockId, segId, index } = place;
  const [textKey, amountKey] = [focusKeys.item(row.id), focusKeys.amount(row.id)];
  const goOn = () => returnInItem(blockId, segId, row.id);
  return (
    <View style={mirrored(styles.row, row.text)}>
      <View style={mirrored(rowLayout.beside, row.text)}>
        <RowField
          {...place}
          row={row}
          words={WORDS}
          moves="row"
          onReturn={() =>
            rowIsEmpty(row)
              ? goOn()
              : returnInColumn(blockId, segId, row.id, () => focusEnd(amountKey, row.amount))
          }
        />
        <Field
          returnSubmits
          focusKey={amountKey}
          value={row.amount}
          placeholder={NO_AMOUNT}
          accessibilityLabel={`Amount for row ${index + 1}`}
          autoCapitalize="none"
          autoCorrect={false}
          spellCheck={false}
          keyboardType="numbers-and-punctuation"
          style={[content.body, mirrored(styles.amount, row.text)]}
          onChangeText={(typed) => changeRow(blockId, segId, row.id, { amount: inOneLine(typed) })}
          onReturn={goOn}
          onBackspaceEmpty={() => focusEnd(textKey, row.text)}
        />
      </View>
      {handle}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 3 },
  amount: {
    flexShrink: 0,
    minWidth: 72,
    maxWidth: '100%',
    marginLeft: 'auto',
    paddingLeft: 12,
    textAlign: 'right',
    fontVariant: ['tabular-nums'],
  } satisfies TextStyle,
});
