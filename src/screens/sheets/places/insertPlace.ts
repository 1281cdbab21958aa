import { insertAfter } from '@/editor/edits/addInsideBlock';
import { writeSegments } from '@/editor/edits/writeNote';
import { makeLocationSegment, type Place } from '@/model/notes/makeBlock';
import { placeForRow } from '@/model/text/placesInText';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { makePlaceNote } from './addPlacesToPage';

/** Where the place is to be inserted, as parameters of the route. */
export type PlaceTarget = {
  /** The words of a timeline row that shall name the place. */
  readonly row?: string;
  /**
   * The note to insert it into, after the segment with the id `after`. Without `after` it goes to
   * the end; with an unknown id, to the top.
   */
  readonly blockId?: string;
  readonly after?: string;
  /** Otherwise the page or day that gets a new note with the place. */
  readonly pageId?: string;
  readonly dayKey?: string;
  readonly index?: string;
};

export function insertPlace(found: Place, target: PlaceTarget): void {
  const { row, blockId, after, pageId, dayKey } = target;
  const place = row ? { ...found, ...placeForRow(row, found) } : found;
  if (blockId) {
    writeSegments(blockId, (segments) => {
      const anchor = after ? segments.find(({ id }) => id === after) : segments.at(-1);
      return insertAfter(segments, anchor, makeLocationSegment(place));
    });
    return;
  }
  const { addBlock, addPageBlock } = useNotes.getState();
  const index = /^\d+$/.test(target.index ?? '') ? Number(target.index) : undefined;
  if (pageId) addPageBlock(pageId, makePlaceNote(place, todayKey()), index);
  else if (dayKey) addBlock(makePlaceNote(place, dayKey), index);
}
