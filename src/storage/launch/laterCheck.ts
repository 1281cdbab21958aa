// What this version wrote itself is whole, unless the disk has damaged it. To check thousands of notes
// takes a phone longer than to read them, so most of them are checked only when the first screen stands.
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { readBlock } from '@/model/exchange/readRecords';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import { addDays, todayKey } from '@/model/time/dayKey';
import { after } from '@/platform/clock';

/** Today looks back over the days just past. */
const DAYS_SHOWN = 10;

const NOTES_AT_ONCE = 100;
const PAUSE_MS: Millis = 20;
const PAUSE_WHILE_WRITING_MS: Millis = 1000;

/** Takes notes from long ago as they are. Whatever the first screen may show is checked as ever. */
export function readShownFirst(now: Millis): typeof readBlock {
  const since = addDays(todayKey(now), -DAYS_SHOWN);
  return (value) =>
    isPlainRecord(value) && canWait(value, since) ? (value as Block) : readBlock(value);
}

/** Pinned and shared notes show on Today, from whatever day they are. */
const canWait = ({ dayKey, pinned, shared }: Readonly<Record<string, unknown>>, since: DayKey) =>
  isText(dayKey) && dayKey < since && !pinned && !shared;

/**
 * Checks all notes, a few at a time, and goes on only while nobody writes. Answers with the ids of
 * those that are damaged.
 */
export async function findDamaged(
  notes: () => NoteData['blocks'],
  isWriting: () => boolean,
): Promise<string[]> {
  const damaged: string[] = [];
  const ids = Object.keys(notes());
  for (let from = 0; from < ids.length; from += NOTES_AT_ONCE) {
    while (isWriting()) await pause(PAUSE_WHILE_WRITING_MS);
    const blocks = notes();
    for (const id of ids.slice(from, from + NOTES_AT_ONCE)) {
      const block = own(blocks, id);
      if (block && readBlock(block)?.id !== id) damaged.push(id);
    }
    await pause(PAUSE_MS);
  }
  return damaged;
}

const pause = (ms: Millis) => new Promise<void>((resolve) => after(ms, resolve));
