import { type ComponentProps, type ReactNode, useCallback, useDeferredValue } from 'react';
import { useWindowDimensions } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { RowList } from '@/editor/rows/RowList';
import type { ListItem, ListSegment } from '@/model/records';
import { ReadItem } from './ReadItem';
import { WrittenItem } from './WrittenItem';

/** A checklist, a bulleted or a numbered list. */
export function ListView({ block, seg, editing, startEdit, a11y }: SegmentViewProps<ListSegment>) {
  const blockId = block.id;
  const { id: segId, type: kind, items } = seg;
  const { fontScale } = useWindowDimensions();
  const renderWritten = useCallback(
    (item: ListItem, index: number, handle: ReactNode) => (
      <WrittenItem
        blockId={blockId}
        segId={segId}
        kind={kind}
        item={item}
        index={index}
        fontScale={fontScale}
        handle={handle}
      />
    ),
    [blockId, segId, kind, fontScale],
  );
  const renderRead = useCallback(
    (item: ListItem, index: number) => {
      const row = { blockId, segId, kind, item, fontScale, startEdit, a11y };
      if (kind === 'numbered') return <NumberedItem key={item.id} {...row} index={index} />;
      // Other items only need to know whether they are the first: a row that comes above them must
      // not re-render them.
      return <ReadItem key={item.id} {...row} index={Math.min(index, 1)} />;
    },
    [blockId, segId, kind, fontScale, startEdit, a11y],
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

/**
 * A new row changes the numbers of all rows below it. Deferred, so that the new row shows first.
 */
function NumberedItem({ index, ...row }: ComponentProps<typeof ReadItem>) {
  return <ReadItem {...row} index={useDeferredValue(index)} />;
}
