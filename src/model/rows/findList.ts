import { isListSegment } from '@/model/kinds';
import type { Block, ListSegment } from '@/model/records';

/** The list with this id. Undefined if the note has no such segment, or if it isn't a list. */
export function findList({ segments }: Block, segId: string): ListSegment | undefined {
  const segment = segments.find(({ id }) => id === segId);
  return segment && isListSegment(segment) ? segment : undefined;
}
