import { isRowSegment } from '@/model/kinds';
import type { Segment } from '@/model/records';
import type { EditOutcome } from './editOutcome';
import { firstFocusKey, focusKeys } from './focusKeys';
import { makeTextSegment } from './makeBlock';
import { textsOfSegment } from './textsOfSegment';

/** Backspace in an empty text removes it. The line above it, which has no field, goes before it. */
export function backspaceEmptyText(
  segments: readonly Segment[],
  segId: string,
): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (segments[at - 1]?.type !== 'divider') return removeAt(segments, at);
  return { segments: segments.toSpliced(at - 1, 1), focus: focusKeys.seg(segId), end: 0 };
}

/** The writer goes on beside it. In the place of a note's only segment there is a text to write in. */
export function removeSegment(segments: readonly Segment[], segId: string): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (at < 0 || segments.length > 1) return removeAt(segments, at);
  const text = makeTextSegment();
  return { segments: [text], focus: focusKeys.seg(text.id) };
}

/** Removes a segment that isn't the note's only one, and goes to its neighbour. */
export function removeAt(segments: readonly Segment[], at: number): EditOutcome | null {
  const neighbour = segments[at === 0 ? 1 : at - 1];
  if (at < 0 || !neighbour) return null;
  return { segments: segments.toSpliced(at, 1), ...endOfSegment(neighbour) };
}

/** Behind the last words of a segment; in a list those are its last row's, and no amount. */
function endOfSegment(segment: Segment): Pick<EditOutcome, 'focus' | 'end'> {
  const row = isRowSegment(segment) && segment.items.at(-1);
  if (row) return { focus: focusKeys.item(row.id), end: row.text.length };
  const texts = textsOfSegment(segment);
  const [focus, text] = texts.findLast(([, words]) => words) ?? texts.at(-1) ?? [];
  return focus ? { focus, end: text?.length } : { focus: firstFocusKey(segment) };
}
