import { isListSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import type { Block, ListItem } from '@/model/records';

/** The note with each item of its lists changed, or the note itself if `change` returns them all as they were. */
export function changeItems(
  block: Block,
  change: (item: ListItem, segId: string) => ListItem,
): Block {
  const segments = mapChanged(block.segments, (segment) => {
    if (!isListSegment(segment)) return segment;
    const items = mapChanged(segment.items, (item) => change(item, segment.id));
    return items === segment.items ? segment : { ...segment, items };
  });
  return segments === block.segments ? block : { ...block, segments };
}
