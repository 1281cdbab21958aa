import { type ReactNode, useCallback } from 'react';
import { useWindowDimensions } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { WrittenRows } from '@/editor/rows/WrittenRows';
import type { ListItem, ListSegment } from '@/model/records';
import { ReadItem } from './ReadItem';
import { WrittenItem } from './WrittenItem';

/** A checklist, a bulleted or a numbered list. */
export function ListView({ block, seg, editing, startEdit, a11y }: SegmentViewProps<ListSegment>) {
  const blockId = block.id;
  const { id: segId, type: kind, items } = seg;
  const { fontScale } = useWindowDimensions();
  const renderRow = useCallback(
    (item: ListItem, index: number, handle: ReactNode) => (
      <WrittenItem {...{ blockId, segId, kind, item, index, fontScale, handle }} />
    ),
    [blockId, segId, kind, fontScale],
  );
  return (
    <WrittenRows
      blockId={blockId}
      segId={segId}
      rows={items}
      isWritten={editing}
      renderRow={renderRow}
      renderRead={(item, index) => {
        // Only a number tells its place. All others needn't be drawn again when a row comes above them.
        const place = kind === 'numbered' ? index : Math.min(index, 1);
        const row = { blockId, segId, kind, item, index: place, fontScale };
        return <ReadItem key={item.id} {...row} startEdit={startEdit} a11y={a11y} />;
      }}
    />
  );
}
