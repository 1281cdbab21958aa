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
          <RowField
            blockId={blockId}
            segId={segId}
            index={index}
            row={row}
            words={WORDS}
            moves="row"
          />
          <Counter blockId={blockId} segId={segId} row={row} />
        </View>
        {handle}
      </View>
    ),
    [blockId, segId],
  );
  const renderRead = useCallback(
    (row: TallyRow) => (
      <ReadRow
        key={row.id}
        blockId={blockId}
        segId={segId}
        row={row}
        startEdit={startEdit}
        a11y={a11y}
      />
    ),
    [blockId, segId, startEdit, a11y],
  );
  return (
    <RowList
      blockId={blockId}
      segId={segId}
      renderWritten={renderWritten}
      renderRead={renderRead}
      rows={items}
      isWritten={editing}
    />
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
      <Counter blockId={blockId} segId={segId} row={row} />
    </View>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center' } });
