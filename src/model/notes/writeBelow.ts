import { insertAt } from '@/model/lists';
import type { Segment } from '@/model/records';
import type { EditOutcome } from './editOutcome';
import { focusKeys } from './focusKeys';
import { makeTextSegment } from './makeBlock';

/** Goes on in an empty text under a segment, which may be there already. */
export function writeBelow(segments: readonly Segment[], segId: string): EditOutcome | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  if (at < 0) return null;
  const next = segments[at + 1];
  if (next?.type === 'text' && next.text === '') return { segments, focus: focusKeys.seg(next.id) };
  const text = makeTextSegment();
  return { segments: insertAt(segments, [text], at + 1), focus: focusKeys.seg(text.id) };
}
