// A new row may stay empty for hours, as when the user puts the phone away while writing. Then its time is not that of
// the row, but that of its first words.

import { isListSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import { newId, timeOfId } from '@/model/newId';
import { makeRow } from '@/model/notes/makeBlock';
import { withHalfDay } from '@/model/notices/withHalfDays';
import type { ListItem, Millis, Row } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { noteOf } from './noteOf';
import { timeTyped } from './typedRows';

/** How long a row must have been empty. Normally users write at once. */
const WAITED_MS: Millis = 5 * 60_000;

/** When the rows of the open note got their first words, for those that had waited for them. */
const begunAt = new Map<string, Millis>();
/** The rows that the user has emptied, as to correct them: what they write there next isn't new. */
const emptied = new Set<string>();

/**
 * Call this before a text is written to a row. Returns what else changes in the row: a log's entry gets the current
 * time, unless the user has typed another.
 */
export function noteFirstWords(row: Row, text: string): { readonly time?: string } {
  if (text === '') {
    if (row.text !== '') emptied.add(row.id);
    return {};
  }
  const now = Date.now();
  const hasWaited = now - (timeOfId(row.id) ?? now) >= WAITED_MS;
  if (row.text !== '' || emptied.has(row.id) || !hasWaited) return {};
  begunAt.set(row.id, now);
  return 'time' in row && !timeTyped(row.id) ? { time: makeRow('log', '', now).time } : {};
}

/**
 * Call this when the user leaves the note or the application. 'Call Jo at 8' becomes '8pm' if it was written in the
 * evening.
 */
export function settleFirstWords(blockId: string): void {
  if (begunAt.size === 0) return;
  const block = noteOf(blockId);
  const settle = (segId: string) => (item: ListItem) => {
    const at = begunAt.get(item.id);
    if (!block || at === undefined) return item;
    const { text } = withHalfDay(block, segId, { ...item, id: newId(at) });
    return text === item.text ? item : { ...item, text };
  };
  useNotes.getState().setSegments(blockId, (segments) =>
    mapChanged(segments, (segment) => {
      if (!isListSegment(segment)) return segment;
      const items = mapChanged(segment.items, settle(segment.id));
      return items === segment.items ? segment : { ...segment, items };
    }),
  );
}

/** Call this when the edit ends. */
export function forgetFirstWords(): void {
  begunAt.clear();
  emptied.clear();
}
