import { type ReactNode, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { mirrored } from '@/editor/rows/mirrored';
import { RowField } from '@/editor/rows/RowField';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout } from '@/editor/rows/rowLayout';
import type { RowWords } from '@/editor/rows/rowWords';
import { WrittenRows } from '@/editor/rows/WrittenRows';
import type { TallyRow, TallySegment } from '@/model/records';
import { Counter } from './Counter';

const WORDS: RowWords = { name: 'Tally row', first: 'What to count', next: 'Something else' };

/** Things that are counted. Counting needs no open note. */
export function TallyView({
  block,
  seg,
  editing,
  startEdit,
  a11y,
}: SegmentViewProps<TallySegment>) {
  const { id: blockId } = block;
  const { id: segId, items } = seg;
  const renderRow = useCallback(
    (row: TallyRow, index: number, handle: ReactNode) => (
      <View style={mirrored(styles.row, row.text)}>
        <View style={[rowLayout.beside, mirrored(styles.row, row.text)]}>
          <RowField {...{ blockId, segId, index, row }} words={WORDS} moves="row" />
          <Counter {...{ blockId, segId, row }} />
        </View>
        {handle}
      </View>
    ),
    [blockId, segId],
  );
  if (editing) return <WrittenRows {...{ blockId, segId, renderRow }} rows={items} />;
  return (
    <View>
      {items.map((row) => (
        <View key={row.id} style={[rowLayout.beside, mirrored(styles.row, row.text)]}>
          <RowText row={row} empty={WORDS.first} startEdit={startEdit} a11y={a11y} />
          <Counter {...{ blockId, segId, row }} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
