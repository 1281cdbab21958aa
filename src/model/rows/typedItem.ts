import { mapChanged } from '@/model/mapChanged';
import type { ListKind, ListSegment } from '@/model/records';
import { readMark } from '@/model/text/listMarks';

/** A list item without the mark that was typed in front of it. */
export type TypedItem = {
  readonly text: string;
  /** Absent unless a box was typed. */
  readonly done?: boolean;
};

/** Emojis and arrows are no marks but part of the text: '✅ paid', '→ home'. */
const TYPED_MARK_RE = /^(?:[-–—*•](?!>)|[[(]|[\da-z]+[.)])/;
const ONLY_MARK_RE = /^(?:[-–—*•]|[-*•]?\s*\[[ xX]?\])$/;

/**
 * Removes the mark that the user typed in front of an item: a dash, a box or a number. A number is only removed in a
 * numbered list, if it is the item's place or 1: '12. March' stays.
 *
 *     readTypedItem('- bread', 'bullets', 2) // { text: 'bread' }
 *     readTypedItem('[x] milk', 'checklist', 1) // { text: 'milk', done: true }
 */
export function readTypedItem(typed: string, kind: ListKind, place: number): TypedItem {
  const line = typed.trim();
  const isNumber = kind === 'numbered' && line === `${place}.`;
  if (isNumber || ONLY_MARK_RE.test(line)) return { text: '' };
  const mark = TYPED_MARK_RE.test(line) ? readMark(line) : null;
  if (!mark) return { text: typed };
  if (mark.kind !== 'numbered')
    return { text: mark.text, ...('done' in mark && { done: mark.done }) };
  const isOwn = kind === 'numbered' && (mark.place === place || mark.place === 1);
  return { text: isOwn ? mark.text : typed };
}

/**
 * The list after the user has left one of its rows, without a typed mark there. A typed box turns the list into a
 * checklist. Returns the same list if there was no mark.
 */
export function settleTypedItem(list: ListSegment, itemId: string): ListSegment {
  const place = list.items.findIndex(({ id }) => id === itemId) + 1;
  const item = list.items[place - 1];
  if (!item) return list;
  const { text, done } = readTypedItem(item.text, list.type, place);
  if (text === item.text) return list;
  const items = mapChanged(list.items, (other) =>
    other === item ? { ...item, text, ...(done !== undefined && { done }) } : other,
  );
  if (done === undefined) return { ...list, items };
  const withBoxes = items.map((other) => ({ ...other, done: other.done ?? false }));
  return { ...list, type: 'checklist', items: withBoxes };
}
