import { firstFocusKey, focusKeys } from '@/model/notes/focusKeys';
import type { BlockSnapshot } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { NoteData, Segment } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { insertAfter } from './addInsideBlock';
import { segmentOfKey } from './segmentOfKey';
import { writeSegments } from './writeNote';

/** Where the caret is in the open note, for what is there only later: a photo still to be taken. */
export type CaretPlace = BlockSnapshot & { readonly anchor: Segment | undefined };

export function caretPlace(): CaretPlace | null {
  const { editing, focusedKey, picker } = useUI.getState();
  const { data } = useNotes.getState();
  const block = editing && own(data.blocks, editing.blockId);
  if (!block) return null;
  const anchor = segmentOfKey(block.segments, focusedKey ?? picker?.returnKey ?? '');
  return { block, index: siblings(data, block).indexOf(block.id), anchor };
}

const siblings = (data: NoteData, { pageId, dayKey }: CaretPlace['block']) =>
  (pageId ? own(data.pages, pageId)?.blockIds : own(data.days, dayKey)) ?? [];

/**
 * Puts a segment where the caret was. Meanwhile the note may have been left: then its text may have
 * become other segments, or an empty note is gone and comes back for this one.
 */
export function insertInPlace(place: CaretPlace, added: Segment): void {
  const { block, anchor, index } = place;
  const { data, restoreBlock } = useNotes.getState();
  if (!own(data.blocks, block.id)) {
    restoreBlock({ block: { ...block, segments: [added] }, index });
    return;
  }
  writeSegments(block.id, (segments) => {
    if (!anchor) return insertAfter(segments, undefined, added);
    const below = new Set(block.segments.slice(block.segments.indexOf(anchor) + 1));
    const next = segments.findIndex(({ id }) => [...below].some((other) => other.id === id));
    return insertAfter(segments, segments.at(next < 0 ? -1 : next - 1), added);
  });
  if (useUI.getState().editing?.blockId !== block.id) return;
  const key = added.type === 'photo' ? focusKeys.caption(added.id) : firstFocusKey(added);
  if (key) useUI.getState().requestFocus(key);
}
