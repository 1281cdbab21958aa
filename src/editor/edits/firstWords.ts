// A new row may stay empty for hours, as when the user puts the phone away while writing. Then its time is when its
// first words were written, not when the row was added.

import { timeOfId } from '@/model/newId';
import { makeRow } from '@/model/notes/makeBlock';
import type { Millis, Row } from '@/model/records';
import { useUI } from '@/state/useUI';
import { timeTyped } from './typedRows';

/** How long a row must have been empty. Normally users write at once. */
const WAITED_MS: Millis = 5 * 60_000;

/** The rows that the user has emptied in this edit, perhaps to correct them. What is written there next isn't new. */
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
  useUI.setState(({ writtenAt }) => ({ writtenAt: new Map(writtenAt).set(row.id, now) }));
  return 'time' in row && !timeTyped(row.id) ? { time: makeRow('log', '', now).time } : {};
}

/** Call this when the edit ends. */
export const forgetEmptied = (): void => emptied.clear();
