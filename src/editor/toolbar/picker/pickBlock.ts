import { addInsideBlock } from '@/editor/edits/addInsideBlock';
import { noteOf } from '@/editor/edits/noteOf';
import { segmentOfKey } from '@/editor/edits/segmentOfKey';
import { segmentsOf, writeSegments, writeTitle } from '@/editor/edits/writeNote';
import { DEFAULT_TEXT_TITLE, isRowSegment } from '@/model/kinds';
import { segmentIsEmpty } from '@/model/notes/emptiness';
import { firstFocusKey } from '@/model/notes/focusKeys';
import { startNote } from '@/model/notes/starters';
import type { Segment, Starter } from '@/model/records';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { addPhotoBlock } from './addPhotoBlock';
import { closePicker } from './picker';
import { pickPlace } from './pickPlace';
import { scanInto } from './scanInto';
import type { TileKind } from './tiles';

/** Adds a block to the open note, where its caret was. */
export function pickBlock(kind: TileKind): void {
  const { editing, picker } = useUI.getState();
  if (!editing) return;
  if (kind === 'photo') {
    void addPhotoBlock();
    return;
  }
  if (kind === 'scan') {
    void scanInto();
    return;
  }
  const anchor = segmentOfKey(segmentsOf(editing.blockId), picker?.returnKey ?? '');
  // There is an empty text already: closing the picker is enough.
  if (kind === 'text' && anchor?.type === 'text' && segmentIsEmpty(anchor)) {
    closePicker();
    return;
  }
  void impactAsync('light');
  if (kind === 'location') pickPlace();
  else addInsideBlock(editing.blockId, kind);
}

/** Whether the note has nothing but empty texts. */
export const isUnwritten = (segments: readonly Segment[]) =>
  segments.every((segment) => segment.type === 'text' && segmentIsEmpty(segment));

/** Puts what a starter brings into the open note. */
export function applyStarter(starter: Starter): void {
  const { editing, markEdited, requestFocus } = useUI.getState();
  const block = editing && noteOf(editing.blockId);
  if (!block) return;
  void impactAsync('light');

  const { title, segments } = startNote(starter);
  const replaces = isUnwritten(block.segments);
  writeSegments(block.id, (before) => (replaces ? segments : [...before, ...segments]));
  if (replaces && block.title === DEFAULT_TEXT_TITLE && title) {
    writeTitle(block.id, title, 'settled');
  }
  // Empty segments aren't marked as edited, which would remove them when the user leaves the note.
  for (const { id } of segments.filter((segment) => !segmentIsEmpty(segment))) markEdited(id);

  const first = segments.find(isRowSegment) ?? segments[0];
  const key = first && firstFocusKey(first);
  if (key) requestFocus(key);
  else closePicker();
}
