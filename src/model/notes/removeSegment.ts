import { isRowSegment } from '@/model/kinds';
import type { Segment } from '@/model/records';
import type { EditOutcome } from './editOutcome';
import { firstFocusKey, focusKeys } from './focusKeys';
import { makeTextSegment } from './makeBlock';
import { textsOfSegment } from './textsOfSegment';

/** Backspace in an empty text removes it, but first a divider above it, which has no field of its own. */
export function backspaceEmptyText(
  segments: readonly Segment[],
  segId: string,
): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (segments[at - 1]?.type !== 'divider') return removeAt(segments, at);
  return { segments: segments.toSpliced(at - 1, 1), focus: focusKeys.seg(segId), end: 0 };
}

/** Removes a segment and focuses its neighbour. A note's only segment gives way to an empty text. */
export function removeSegment(segments: readonly Segment[], segId: string): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (at < 0 || segments.length > 1) return removeAt(segments, at);
  const text = makeTextSegment();
  return { segments: [text], focus: focusKeys.seg(text.id) };
}

/** Removes a segment and focuses its neighbour. Null for a note's only segment. */
export function removeAt(segments: readonly Segment[], at: number): EditOutcome | null {
  const neighbour = segments[at === 0 ? 1 : at - 1];
  if (at < 0 || !neighbour) return null;
  return { segments: segments.toSpliced(at, 1), ...endOfSegment(neighbour) };
}

/** The end of a segment's last text; in a list that is its last row's text, not an amount. */
function endOfSegment(segment: Segment): Pick<EditOutcome, 'focus' | 'end'> {
  const row = isRowSegment(segment) && segment.items.at(-1);
  if (row) return { focus: focusKeys.item(row.id), end: row.text.length };
  const texts = textsOfSegment(segment);
  const [focus, text] = texts.findLast(([, words]) => words) ?? texts.at(-1) ?? [];
  return focus ? { focus, end: text?.length } : { focus: firstFocusKey(segment) };
}
