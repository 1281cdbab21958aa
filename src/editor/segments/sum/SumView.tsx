import { memo, type ReactNode, useCallback } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { changeRow, returnInColumn, returnInItem } from '@/editor/edits/rowEdits';
import { Field } from '@/editor/field/Field';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { WritablePart } from '@/editor/reading/WritablePart';
import { focusEnd } from '@/editor/rows/focusEnd';
import { mirrored } from '@/editor/rows/mirrored';
import { ReadRow } from '@/editor/rows/ReadRow';
import { RowField } from '@/editor/rows/RowField';
import { RowList } from '@/editor/rows/RowList';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout } from '@/editor/rows/rowLayout';
import { inOneLine, type RowPlace, type RowWords } from '@/editor/rows/rowWords';
import { useSameList } from '@/editor/rows/useSameList';
import { rowIsEmpty } from '@/model/notes/emptiness';
import { focusKeys } from '@/model/notes/focusKeys';
import type { SumRow, SumSegment } from '@/model/records';
import { aboutTotal } from '@/model/text/aboutTotal';
import { visibleText } from '@/model/text/inlineMarks';
import { readAmounts, sumAmounts } from '@/model/text/money';
import { useUI } from '@/state/useUI';
import { useTheme } from '@/theme/useTheme';
import { SplitRow } from './SplitRow';
import { SumTotal } from './SumTotal';
import { shownAmount } from './shownAmount';

const WORDS: RowWords = { name: 'Sum row', first: 'What for', next: 'Next' };
const NO_AMOUNT = '0.00';

/** Amounts and what they were for, with their total. */
export function SumView({ block, seg, editing, startEdit, a11y }: SegmentViewProps<SumSegment>) {
  const { id: blockId } = block;
  const { id: segId, items } = seg;
  const typed = items.map((row) => row.amount);
  const total = sumAmounts(typed);
  const read = readAmounts(typed);
  const amounts = useSameList(typed.map((amount, at) => shownAmount(amount, read[at], total)));
  // Leaves out the row that is being typed, which may yet get an amount.
  const typedKey = useUI(({ focusedKey }) => (editing ? focusedKey : null));
  const missing = aboutTotal(
    items.filter(({ id }) => focusKeys.amount(id) !== typedKey && focusKeys.item(id) !== typedKey),
  );
  const words = { text: items.map(({ text }) => text).join(' ') };
  const renderWritten = useCallback(
    (row: SumRow, index: number, handle: ReactNode) => (
      <WrittenRow blockId={blockId} segId={segId} index={index} row={row} handle={handle} />
    ),
    [blockId, segId],
  );
  const renderRead = useCallback(
    (row: SumRow, index: number) => (
      <ReadSumRow
        key={row.id}
        row={row}
        startEdit={startEdit}
        a11y={a11y}
        amount={amounts[index] ?? ''}
      />
    ),
    [startEdit, a11y, amounts],
  );
  return (
    <View>
      <RowList
        blockId={blockId}
        segId={segId}
        renderWritten={renderWritten}
        renderRead={renderRead}
        role="list"
        rows={items}
        isWritten={editing}
      />
      <SumTotal total={total} missing={missing} words={words} />
      <SplitRow blockId={blockId} seg={seg} total={total} words={words} />
    </View>
  );
}

type ReadSumRowProps = { row: SumRow; amount: string } & Pick<
  SegmentViewProps,
  'startEdit' | 'a11y'
>;

const ReadSumRow = memo(function ReadSumRow({ row, amount, ...tapped }: ReadSumRowProps) {
  const { colors } = useTheme();
  const color = amount ? colors.text : colors.endLine;
  return (
    <ReadRow
      rowId={row.id}
      label={`${visibleText(row.text)}, ${amount}`}
      {...tapped}
      style={mirrored(rowLayout.beside, row)}
    >
      <RowText row={row} empty={WORDS.first} startEdit={tapped.startEdit} />
      <WritablePart
        text={amount || NO_AMOUNT}
        focusKey={focusKeys.amount(row.id)}
        place={mirrored(styles.amount, row)}
        style={{ ...styles.figures, color }}
        startEdit={tapped.startEdit}
      />
    </ReadRow>
  );
});

type WrittenRowProps = RowPlace & { row: SumRow; handle: ReactNode };

/** Return goes from the text to the amount, and from there to the next row; Backspace goes back. */
function WrittenRow({ row, handle, ...place }: WrittenRowProps) {
  const { content } = useTheme();
  const { blockId, segId, index } = place;
  const textKey = focusKeys.item(row.id);
  const amountKey = focusKeys.amount(row.id);
  const goOn = () => returnInItem(blockId, segId, row.id);
  return (
    <View role="listitem" style={mirrored(styles.row, row)}>
      <View style={mirrored(rowLayout.beside, row)}>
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
          style={[content.body, mirrored(styles.amount, row), styles.figures]}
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
  },
  figures: { fontVariant: ['tabular-nums'] } satisfies TextStyle,
});
