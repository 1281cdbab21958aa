import { makeBlock, makeLocationSegment, type Place } from '@/model/notes/makeBlock';
import { howMany } from '@/model/text/howMany';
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
  offerUndo(`Added ${howMany(notes.length, 'place')}`, () => {
    for (const { id } of notes) deleteBlock(id);
  });
}
