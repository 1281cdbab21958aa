import { makeBlock, makeLocationSegment, type Place } from '@/model/notes/makeBlock';
import { todayKey } from '@/model/time/dayKey';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { notificationAsync } from '@/ui/haptics';

/** A note that is nothing but a place. */
export const makePlaceNote = (place: Place, dayKey = todayKey()) => ({
  ...makeBlock('location', dayKey),
  segments: [makeLocationSegment(place)],
});

/** Puts each place at the end of the page, in a note of its own. */
export function addPlacesToPage(pageId: string, places: readonly Place[]): void {
  const { addPageBlock, deleteBlock } = useNotes.getState();
  const notes = places.map((place) => makePlaceNote(place));
  for (const note of notes) addPageBlock(pageId, note);
  void notificationAsync('success');
  const message = notes.length === 1 ? 'Added 1 place' : `Added ${notes.length} places`;
  offerUndo(message, () => {
    for (const { id } of notes) deleteBlock(id);
  });
}
