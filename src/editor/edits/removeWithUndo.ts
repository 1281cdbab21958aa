import { segmentIsEmpty } from '@/model/notes/emptiness';
import { PART_NAMES } from '@/model/pages/templateParts';
import { offerUndo } from '@/state/offerUndo';
import { insertInPlace, placeBelow } from './insertInPlace';
import { noteOf } from './noteOf';
import { removeSegment } from './segmentEdits';
import { writeSegments } from './writeNote';

/** Takes a segment out of a note. One tap is soon made by mistake, so what it held can come back. */
export function removeWithUndo(blockId: string, segId: string): void {
  const before = noteOf(blockId);
  removeSegment(blockId, segId);
  const after = noteOf(blockId);
  const at = before?.segments.findIndex(({ id }) => id === segId) ?? -1;
  const removed = before?.segments[at];
  if (!before || !removed || after === before) return;
  if (removed.type === 'divider' || segmentIsEmpty(removed)) return;

  const place = placeBelow(before, before.segments[at - 1]);
  const putBack = () => {
    const now = noteOf(blockId);
    if (now === after) writeSegments(blockId, () => before.segments);
    else if (!now?.segments.some(({ id }) => id === segId)) insertInPlace(place, removed);
  };
  offerUndo(`${PART_NAMES[removed.type]} removed`, putBack, { kind: 'delete' });
}
