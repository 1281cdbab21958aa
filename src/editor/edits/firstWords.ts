// A row may get its words long after it was added, as when the user puts the phone away while writing, or changes
// 'Call Jo at 10' to 'Call Jo at 8' in the evening. Then these words count from when they were written.

import { timeOfId } from '@/model/newId';
import { makeRow } from '@/model/notes/makeBlock';
import type { Millis, Row } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { findTimes } from '@/model/time/foundTimes';
import { useUI } from '@/state/useUI';
import { timeTyped } from './typedTimes';

/** Words written to a row sooner than this count from when the row was added, as users normally write at once. */
const WAITED_MS: Millis = 5 * 60_000;

/** The texts of rows before the user changed them in this edit. */
const textsBefore = new Map<string, string>();

/**
 * Call this before a text is written to a row. Returns what else changes in the row: a log's entry gets the current
 * time, unless the user has typed another.
 */
export function noteFirstWords(row: Row, text: string): { readonly time?: string } {
  if (text === row.text) return {};
  const isFirstChange = !textsBefore.has(row.id);
  if (isFirstChange) textsBefore.set(row.id, row.text);
  const now = Date.now();
  if (now - (timeOfId(row.id) ?? now) < WAITED_MS) return {};

  const before = textsBefore.get(row.id) ?? '';
  if (before !== '') {
    // A correction, such as of 'Cal Jo at 10', is nothing new.
    noteWritten(row.id, timesIn(text) === timesIn(before) ? undefined : now);
    return {};
  }
  if (!isFirstChange) return {};
  noteWritten(row.id, now);
  return 'time' in row && !timeTyped(row.id) ? { time: makeRow('log', '', now).time } : {};
}

/** The times of day in a text, as written. */
function timesIn(text: string): string {
  const visible = visibleText(text);
  return findTimes(visible)
    .map(({ start, end }) => visible.slice(start, end))
    .join('\n');
}

function noteWritten(rowId: string, at: Millis | undefined): void {
  const { writtenAt } = useUI.getState();
  if (at === undefined && !writtenAt.has(rowId)) return;
  const changed = new Map(writtenAt);
  if (at === undefined) changed.delete(rowId);
  else changed.set(rowId, at);
  useUI.setState({ writtenAt: changed });
}

/** Call this when the edit ends. */
export const forgetTextsBefore = (): void => textsBefore.clear();
