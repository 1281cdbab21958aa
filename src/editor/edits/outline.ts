// Return and Backspace between the words of a list, as everybody knows them from writing: a line is
// cut in two, and put together again.

import { isListSegment } from '@/model/kinds';
import type { EditOutcome } from '@/model/notes/editing';
import { focusKeys } from '@/model/notes/focusKeys';
import { makeItem } from '@/model/notes/makeBlock';
import type { ListItem, ListSegment, Segment } from '@/model/records';
import { applyVisibleEdit } from '@/model/text/inlineEdits';
import { visibleText } from '@/model/text/inlineMarks';
import type { TextSelection } from '@/state/useUI';

type Place = { readonly list: ListSegment; readonly item: ListItem; readonly index: number };

function findItem(segments: readonly Segment[], segId: string, itemId: string): Place | null {
  const list = segments.find((segment) => segment.id === segId);
  if (!list || !isListSegment(list)) return null;
  const index = list.items.findIndex(({ id }) => id === itemId);
  const item = list.items[index];
  return item ? { list, item, index } : null;
}

const withItems = (segments: readonly Segment[], list: ListSegment, items: readonly ListItem[]) =>
  segments.with(segments.indexOf(list), { ...list, items });

/** Return within an item's text; null at its end, where it starts the next item. */
export function splitItem(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
  { start, end }: TextSelection,
): EditOutcome | null {
  const place = findItem(segments, segId, itemId);
  if (!place) return null;
  const { list, item, index } = place;
  const words = visibleText(item.text);
  if (start >= words.length) return null;

  const rest = applyVisibleEdit(item.text, words.slice(end));
  // At the start of its text an item moves down whole, with its tick.
  const parts =
    start === 0
      ? [makeItem('', list.type), { ...item, text: rest }]
      : [
          { ...item, text: applyVisibleEdit(item.text, words.slice(0, start)) },
          makeItem(rest, list.type),
        ];
  return {
    segments: withItems(segments, list, list.items.toSpliced(index, 1, ...parts)),
    focus: focusKeys.item(parts[1]?.id ?? ''),
    end: 0,
  };
}

/** Backspace at the start of an item puts its text behind that of the one before it. */
export function joinItem(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
): EditOutcome | null {
  const place = findItem(segments, segId, itemId);
  const before = place?.list.items[place.index - 1];
  if (!place || !before) return null;
  const { list, item, index } = place;
  const joined = { ...before, text: before.text + item.text };
  return {
    segments: withItems(segments, list, list.items.toSpliced(index - 1, 2, joined)),
    focus: focusKeys.item(before.id),
    end: before.text.length,
  };
}
