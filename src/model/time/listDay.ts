import type { Block, DayKey } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { readWhen } from './readWhen';

/**
 * The day that a list is about: "Packing for Friday" above it says so, or the note's title when the list
 * comes first. Else the day on which it was `written`, also under "Notes from last Friday".
 */
export function listDay(block: Block, segmentId: string, written: DayKey): DayKey {
  const index = block.segments.findIndex((segment) => segment.id === segmentId);
  const above = block.segments[index - 1];
  if (above && above.type !== 'text') return written;
  const lines = visibleText(above ? above.text : block.title).split('\n');
  // The nearest line counts.
  for (const line of lines.reverse()) {
    const { day, isOver } = readWhen(line, above?.writtenOn ?? written);
    if (day && !isOver) return day;
  }
  return written;
}
