import { router } from 'expo-router';
import { doneEditing } from '@/editor/edits/editSession';
import { caretPlace, segmentAbove } from '@/editor/edits/insertInPlace';
import { noteOf } from '@/editor/edits/noteOf';

/** No segment has this id. As `after`, it puts the place first. */
const TOP = 'top';

/** Lets the user find a place, to stand where the caret was. */
export function pickPlace(): void {
  const place = caretPlace();
  if (!place) return;
  const { id, pageId, dayKey } = place.block;
  // Ends the edit first: that may change the note's segments, or remove an empty note.
  doneEditing();
  const left = noteOf(id);
  const index = String(Math.max(0, place.index));
  const params = left
    ? { blockId: id, after: segmentAbove(place, left.segments)?.id ?? TOP }
    : { ...(pageId ? { pageId } : { dayKey }), index };
  router.push({ pathname: '/location', params });
}
