import { mapChanged } from '@/model/mapChanged';
import type { ListSegment } from '@/model/records';
import { findChange } from '@/model/text/inlineEdits';
import { settleTypedItem } from './typedItem';

const withText = (list: ListSegment, itemId: string, text: string): ListSegment => ({
  ...list,
  items: mapChanged(list.items, (item) => (item.id === itemId ? { ...item, text } : item)),
});

/**
 * Applies a mark at the start of an item as soon as the user types a space after it, and removes it. Null if they
 * typed anything else.
 *
 *     takeTypedMark(bullets, 'b', '- ') // the list, in which 'b' is empty
 */
export function takeTypedMark(
  list: ListSegment,
  itemId: string,
  typed: string,
): ListSegment | null {
  const item = list.items.find(({ id }) => id === itemId);
  if (!item || typed.length !== item.text.length + 1) return null;
  const { replaced, typed: blank } = findChange(item.text, typed);
  if (blank !== ' ') return null;
  // `settleTypedItem` only removes a mark with text after it, so add an "x".
  const mark = typed.slice(0, replaced.start + 1);
  const read = settleTypedItem(withText(list, itemId, `${mark}x`), itemId);
  const isMark = read.items.some(({ id, text }) => id === itemId && text === 'x');
  return isMark ? withText(read, itemId, typed.slice(mark.length)) : null;
}
