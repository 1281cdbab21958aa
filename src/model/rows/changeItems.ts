import { isListSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import type { Block, ListItem, Segment } from '@/model/records';

type Change = (item: ListItem, segId: string) => ListItem;

/** The note with each item of its lists changed, or the note itself if `change` returns them all as they were. */
export function changeItems(block: Block, change: Change): Block {
  const segments = mapChanged(block.segments, (segment) => changeItemsIn(segment, change));
  return segments === block.segments ? block : { ...block, segments };
}

/** The same for one segment. Only lists have items. */
export function changeItemsIn(segment: Segment, change: Change): Segment {
  if (!isListSegment(segment)) return segment;
  const items = mapChanged(segment.items, (item) => change(item, segment.id));
  return items === segment.items ? segment : { ...segment, items };
}
