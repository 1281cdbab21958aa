import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { mirrored } from '@/editor/rows/mirrored';
import { sideOfTexts } from '@/editor/rows/rowSides';
import { focusKeys } from '@/model/notes/focusKeys';
import type { ColumnsSegment } from '@/model/records';
import { ReadColumn } from './ReadColumn';
import { WrittenColumn } from './WrittenColumn';

/** Narrower windows have no room for two columns. */
const NARROWEST = 300;

/** Two lists side by side, such as pros and cons. */
export function ColumnsView({ editing, ...view }: SegmentViewProps<ColumnsSegment>) {
  const { block, seg, startEdit, a11y } = view;
  const { width, fontScale } = useWindowDimensions();
  const isNarrow = width / fontScale < NARROWEST;
  const columns = (['left', 'right'] as const).map((side) => (
    <View key={side} style={!isNarrow && styles.half}>
      {editing ? (
        <WrittenColumn blockId={block.id} seg={seg} side={side} />
      ) : (
        <ReadColumn seg={seg} side={side} startEdit={startEdit} />
      )}
    </View>
  ));
  const style = [styles.columns, !isNarrow && mirrored(styles.beside, sideOfColumns(seg))];
  if (editing) return <View style={style}>{columns}</View>;
  const open = () => startEdit(focusKeys.columnTitle(seg.id, 'left'));
  return (
    <TapToWrite a11y={a11y} style={style} onTap={open}>
      {columns}
    </TapToWrite>
  );
}

/** The items decide, since new columns have English titles. */
const sideOfColumns = ({ left, right }: ColumnsSegment) =>
  sideOfTexts(
    [...left.items, ...right.items].map(({ text }) => text).concat(left.title, right.title),
  );

const styles = StyleSheet.create({
  columns: { gap: 18 },
  beside: { flexDirection: 'row' },
  half: { flex: 1 },
});
