import { offerRemoval } from '@/editor/edits/offerRemoval';
import { makeBlock, makeLocationSegment, type Place } from '@/model/notes/makeBlock';
import { howMany } from '@/model/text/howMany';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { notificationAsync } from '@/ui/haptics';

/** A note that is nothing but a place. */
export const makePlaceNote = (place: Place, dayKey = todayKey()) => ({
  ...makeBlock('location', dayKey),
  segments: [makeLocationSegment(place)],
});

/** Puts each place at the end of the page, in a note of its own. */
export function addPlacesToPage(pageId: string, places: readonly Place[]): void {
  const notes = places.map((place) => makePlaceNote(place));
  for (const note of notes) useNotes.getState().addPageBlock(pageId, note);
  void notificationAsync('success');
  offerRemoval(
    `Added ${howMany(notes.length, 'place')}`,
    notes.map(({ id }) => id),
  );
}
