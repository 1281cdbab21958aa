import { memo, type ReactNode, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { mirrored } from '@/editor/rows/mirrored';
import { RowField } from '@/editor/rows/RowField';
import { RowList } from '@/editor/rows/RowList';
import { RowText } from '@/editor/rows/RowText';
import { rowLayout } from '@/editor/rows/rowLayout';
import type { RowWords } from '@/editor/rows/rowWords';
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
  const renderWritten = useCallback(
    (row: TallyRow, index: number, handle: ReactNode) => (
      <View style={mirrored(styles.row, row)}>
        <View style={[rowLayout.beside, mirrored(styles.row, row)]}>
          <RowField {...{ blockId, segId, index, row }} words={WORDS} moves="row" />
          <Counter {...{ blockId, segId, row }} />
        </View>
        {handle}
      </View>
    ),
    [blockId, segId],
  );
  const renderRead = useCallback(
    (row: TallyRow) => <ReadRow key={row.id} {...{ blockId, segId, row, startEdit, a11y }} />,
    [blockId, segId, startEdit, a11y],
  );
  return (
    <RowList {...{ blockId, segId, renderWritten, renderRead }} rows={items} isWritten={editing} />
  );
}

type ReadRowProps = { blockId: string; segId: string; row: TallyRow } & Pick<
  SegmentViewProps,
  'startEdit' | 'a11y'
>;

const ReadRow = memo(function ReadRow({ blockId, segId, row, ...tapped }: ReadRowProps) {
  return (
    <View style={[rowLayout.beside, mirrored(styles.row, row)]}>
      <RowText row={row} empty={WORDS.first} {...tapped} />
      <Counter {...{ blockId, segId, row }} />
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
