import { insertAt } from '@/model/lists';
import type { Segment } from '@/model/records';
import type { EditOutcome } from './editOutcome';
import { focusKeys } from './focusKeys';
import { makeTextSegment } from './makeBlock';

/** Focuses the empty text under a segment, and adds one where there is none. */
export function writeBelow(segments: readonly Segment[], segId: string): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (at < 0) return null;
  const next = segments[at + 1];
  if (next?.type === 'text' && next.text === '') return { segments, focus: focusKeys.seg(next.id) };
  const text = makeTextSegment();
  return { segments: insertAt(segments, [text], at + 1), focus: focusKeys.seg(text.id) };
}
