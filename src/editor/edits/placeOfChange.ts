import { focusKeys } from '@/model/notes/focusKeys';
import { type FieldText, textsOfSegment } from '@/model/notes/textsOfSegment';
import type { Block, Segment } from '@/model/records';
import { findChange } from '@/model/text/inlineEdits';

export type Content = Pick<Block, 'title' | 'segments'>;

/**
 * The field in which a note last differs from what it was, and the end of the difference in its
 * stored text. Null when words only went.
 */
export function placeOfChange(
  from: Content,
  to: Content,
  blockId: string,
): { readonly key: string; readonly end: number } | null {
  const isNew = (segment: Segment) => !from.segments.includes(segment);
  const before = new Map(from.segments.flatMap(textsOfSegment));
  const all = to.segments
    .filter(isNew)
    .flatMap(textsOfSegment)
    .filter(([key, text]) => before.get(key) !== text);
  // A new row is written from its first field on.
  const changed = all.findLast(([, text]) => text) ?? all[0];
  const title: FieldText | null =
    from.title === to.title ? null : [focusKeys.title(blockId), to.title];
  const [key, text] = changed ?? title ?? [];
  if (key === undefined || text === undefined) return null;
  const { replaced, typed } = findChange(changed ? (before.get(key) ?? '') : from.title, text);
  return { key, end: replaced.start + typed.length };
}
