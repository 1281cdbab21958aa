import type { Block, DayKey } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { readWhen } from './readWhen';

/**
 * The day of a list: the one in the line above it, such as "Packing for Friday", or in the note's title if the list
 * comes first. Otherwise, and for days in the past, the day on which it was `written`.
 */
export function listDay(block: Block, segmentId: string, written: DayKey): DayKey {
  const index = block.segments.findIndex((segment) => segment.id === segmentId);
  const above = block.segments[index - 1];
  if (above && above.type !== 'text') return written;
  const lines = visibleText(above ? above.text : block.title).split('\n');
  // The nearest line above counts.
  for (const line of lines.reverse()) {
    const { day, isOver } = readWhen(line, above?.writtenOn ?? written);
    if (day && !isOver) return day;
  }
  return written;
}
