import type { Block, DayKey } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { readWhen } from './readWhen';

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
  const index = block.segments.findIndex((segment) => segment.id === segmentId);
  const above = block.segments[index - 1];
  if (above && above.type !== 'text') return null;
  const lines = visibleText(above ? above.text : block.title).split('\n');
  // The nearest line above counts.
  for (const line of lines.reverse()) {
    const { day, isOver } = readWhen(line, above?.writtenOn ?? written);
    if (day && !isOver) return day;
  }
  return null;
}
