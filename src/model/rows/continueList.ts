import { isListSegment } from '@/model/kinds';
import { insertAt } from '@/model/lists';
import type { Segment } from '@/model/records';
import { makeItem } from '../notes/makeBlock';

/**
 * When the user picks the kind that a list already has, it gets a new item after the focused one. If the focused item
 * is empty, it just keeps the focus. Null if no item of such a list has the focus.
 */
export function continueList(
  segment: Segment,
  kind: Segment['type'],
  focusId: string,
): { readonly segment: Segment; readonly focusId: string } | null {
  if (segment.type !== kind || !isListSegment(segment)) return null;
  const index = segment.items.findIndex((item) => item.id === focusId);
  const focused = segment.items[index];
  if (!focused) return null;
  if (!focused.text.trim()) return { segment, focusId };
  const next = makeItem('', segment.type);
  const items = insertAt(segment.items, [next], index + 1);
  return { segment: { ...segment, items }, focusId: next.id };
}
