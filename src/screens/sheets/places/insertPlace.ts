import { insertAfter } from '@/editor/edits/addInsideBlock';
import { writeSegments } from '@/editor/edits/writeNote';
import { makeLocationSegment, type Place } from '@/model/notes/makeBlock';
import { placeForRow } from '@/model/text/placesInText';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { makePlaceNote } from './addPlacesToPage';

/** Where a place shall go, as the route's address says it. */
export type PlaceTarget = {
  /** The words of a timeline row that shall name the place. */
  readonly row?: string;
  /** Into this note, after the segment of that id: at the end without one, first for any other word. */
  readonly blockId?: string;
  readonly after?: string;
  /** Or in a note of its own, on this page or day. */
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
