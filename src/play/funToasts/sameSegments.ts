import type { Block, Segment } from '@/model/records';

/** The changed segments of a note, each as it was and as it is. New and removed segments are left out. */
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
