import { type ComponentProps, type ReactNode, useCallback, useDeferredValue } from 'react';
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
        const row = { blockId, segId, kind, item, fontScale, startEdit, a11y };
        if (kind === 'numbered') return <NumberedItem key={item.id} {...row} index={index} />;
        // All others needn't be drawn again when a row comes above them.
        return <ReadItem key={item.id} {...row} index={Math.min(index, 1)} />;
      }}
    />
  );
}

/** A new row counts up all below it. In a long list nobody waits for that: they follow. */
function NumberedItem({ index, ...row }: ComponentProps<typeof ReadItem>) {
  return <ReadItem {...row} index={useDeferredValue(index)} />;
}
