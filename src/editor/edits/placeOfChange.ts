import { isRowSegment } from '@/model/kinds';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Block, Row, Segment } from '@/model/records';
import { findChange } from '@/model/text/inlineEdits';

export type Content = Pick<Block, 'title' | 'segments'>;

type FieldText = readonly [focusKey: string, text: string];

function textsOfRow(row: Row): readonly FieldText[] {
  const texts: FieldText[] = [[focusKeys.item(row.id), row.text]];
  if ('label' in row) texts.unshift([focusKeys.label(row.id), row.label]);
  if ('time' in row) texts.unshift([focusKeys.label(row.id), row.time]);
  if ('amount' in row) texts.push([focusKeys.amount(row.id), row.amount]);
  return texts;
}

/** What can be typed in a segment, field by field. */
export function textsOfSegment(segment: Segment): readonly FieldText[] {
  if (isRowSegment(segment)) return (segment.items as readonly Row[]).flatMap(textsOfRow);
  if (segment.type === 'link') return [[focusKeys.link(segment.id), segment.url]];
  return segment.type === 'text' ? [[focusKeys.seg(segment.id), segment.text]] : [];
}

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
