import type { Block, Segment } from '@/model/records';

/** The segments that a note had before, each beside what it is now. */
export function sameSegments(
  was: Block | undefined,
  is: Block,
): (readonly [before: Segment, after: Segment])[] {
  const before = new Map(was?.segments.map((segment) => [segment.id, segment]));
  return is.segments.flatMap((after) => {
    const old = before.get(after.id);
    return old && old !== after && old.type === after.type ? [[old, after]] : [];
  });
}
