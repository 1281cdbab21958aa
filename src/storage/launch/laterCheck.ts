// Notes that this very version wrote are valid, unless the disk has damaged them. Checking thousands takes a
// phone longer than reading them, so most are checked only after the first screen has appeared.
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { readBlock } from '@/model/exchange/readRecords';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import { addDays, todayKey } from '@/model/time/dayKey';
import { pause } from '@/platform/clock';

/** Today also shows notes of the last few days. */
const DAYS_SHOWN = 10;

const NOTES_AT_ONCE = 100;
const PAUSE_MS: Millis = 20;
const PAUSE_WHILE_WRITING_MS: Millis = 1000;

/** Like `readBlock`, but returns old notes unchecked: the first screen doesn't show them. */
export function readShownFirst(now: Millis): typeof readBlock {
  const since = addDays(todayKey(now), -DAYS_SHOWN);
  return (value) =>
    isPlainRecord(value) && canWait(value, since) ? (value as Block) : readBlock(value);
}

/** Pinned and shared notes show on Today whatever their day. */
const canWait = ({ dayKey, pinned, shared }: Readonly<Record<string, unknown>>, since: DayKey) =>
  isText(dayKey) && dayKey < since && !pinned && !shared;

/** Checks all notes, a few at a time, and pauses while the user writes. Resolves to the ids of damaged ones. */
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
