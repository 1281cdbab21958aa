import type { Block, DayKey } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { DAY_NAME } from './dayWords';
import { readHeading } from './readWhen';

/**
 * The day of a list: the one named above it, or else the day on which it was `written`. It is never before the day of
 * its note: a list for "Monday" that was put off to Tuesday is for Tuesday.
 */
export function listDay(block: Block, segmentId: string, written: DayKey): DayKey {
  const day = dayAbove(block, segmentId, written) ?? written;
  if (day < block.dayKey) return block.dayKey;
  return day;
}

/**
 * The day named in the line above a list, such as "Packing for Friday", or in the note's title if the list comes
 * first. Null if there is none, or one in the past.
 */
export function dayAbove(block: Block, segmentId: string, written: DayKey): DayKey | null {
  for (const { line, writtenOn = written } of linesAbove(block, segmentId)) {
    const { day, isOver } = readHeading(line, writtenOn);
    if (day && !isOver) return day;
  }
  return null;
}

/**
 * The first day of the week named above a list, from which its weekdays count: 'Fri 9am' below 'Next week' isn't
 * tomorrow. Null if there is none.
 */
export const weekAbove = (block: Block, segmentId: string, written: DayKey): DayKey | null => {
  const nearest = lineAbove(block, segmentId);
  return nearest ? readHeading(nearest.line, nearest.writtenOn ?? written).week : null;
};

/**
 * Whether a list tells of a day that was over when it was written: it is below "Yesterday". Below "Spoke to the bank
 * yesterday", it is about today.
 */
export function isBelowPast(block: Block, segmentId: string, written: DayKey): boolean {
  const nearest = lineAbove(block, segmentId);
  if (!nearest) return false;
  const { isOver, isOnlyDay } = readHeading(nearest.line, nearest.writtenOn ?? written);
  return isOver && isOnlyDay;
}

const EVENING_RE = new RegExp(
  `\\b(?:tonight|(?:${DAY_NAME}|last|this)\\s(?:evening|night))\\b`,
  'i',
);

/** Whether a list is below 'Tonight' or 'Sat night', but not 'Quiz night': its helpers may come in the morning. */
export const isBelowEvening = (block: Block, segmentId: string): boolean =>
  EVENING_RE.test(lineAbove(block, segmentId)?.line ?? '');

type Line = { readonly line: string; readonly writtenOn?: DayKey | undefined };

/** The nearest line that isn't empty. */
const lineAbove = (block: Block, segmentId: string): Line | undefined =>
  linesAbove(block, segmentId).find(({ line }) => line.trim() !== '');

/** The nearest line comes first. */
function linesAbove({ segments, title }: Block, segmentId: string): readonly Line[] {
  const above = segments[segments.findIndex(({ id }) => id === segmentId) - 1];
  if (above && above.type !== 'text') return [];
  const lines = visibleText(above ? above.text : title)
    .split('\n')
    .reverse();
  return lines.map((line) => ({ line, writtenOn: above?.writtenOn }));
}
