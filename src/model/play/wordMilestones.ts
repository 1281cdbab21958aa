import { isRowSegment } from '@/model/kinds';
import { own } from '@/model/own';
import type { NoteData, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

const MILESTONES = [1000, 500, 250, 100] as const;
export const MILESTONE_XP = 20;

/** `wordCount('It’s 3pm')` is 2. */
const wordCount = (text: string): number => text.match(/[\p{L}\p{N}’']+/gu)?.length ?? 0;

/** How many words a note has; 0 when there is none with that id. */
export function blockWords({ blocks }: NoteData, blockId: string): number {
  const block = own(blocks, blockId);
  return block ? wordCount([block.title, ...block.segments.map(segmentText)].join(' ')) : 0;
}

/** The largest number of words that an edit went past. */
export const milestoneCrossed = (before: number, after: number): number | null =>
  MILESTONES.find((words) => words > before && words <= after) ?? null;

function segmentText(segment: Segment): string {
  if (segment.type === 'text') return visibleText(segment.text);
  return isRowSegment(segment) ? segment.items.map(({ text }) => visibleText(text)).join(' ') : '';
}
