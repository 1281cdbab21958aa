// One note at a time is open for typing. Every edit begins here, and ends in `finishEdit`, or in `abandonEdit` if
// its note is gone.

import { blockIsEmpty, segmentIsEmpty, titleIsEmpty } from '@/model/notes/emptiness';
import { firstFocusKey } from '@/model/notes/focusKeys';
import { makeBlock } from '@/model/notes/makeBlock';
import { removeBlock } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { Block, DayKey, NoteData } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { dismissKeyboard } from '@/platform/keyboard';
import { tellOf } from '@/state/happenings';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import type { InsertedKind } from './addInsideBlock';
import { forgetTextsBefore } from './firstWords';
import { insertHeard } from './heardWords';
import { recordLeaving } from './history';
import { maybeOfferLock } from './maybeOfferLock';
import { noteOf } from './noteOf';
import { offerBack } from './offerBack';
import { tellSmartFormat } from './tellSmartFormat';
import { settleRow, settleTimes } from './typedRows';
import { mayWrite, writeSegments, writeTitle } from './writeNote';

/** The open note as it was when it was opened. */
let opened: Block | undefined;

/** Opens a note for typing, and focuses the field with that key if there is one. */
export function beginEdit(blockId: string, dayKey: DayKey, focusKey?: string): void {
  if (!mayWrite(blockId)) return;
  const { editing } = useUI.getState();
  const isOpen = editing?.blockId === blockId;
  if (!isOpen) {
    finishEdit();
    opened = noteOf(blockId);
  }
  useUI.getState().startEditing({ blockId, dayKey }, focusKey);
  if (!isOpen) tellOf('editBegun', blockId);
}

/** Called when a field gets the keyboard. If its note was left only just now, that opens again. */
export function goOnWriting(blockId: string): void {
  const block = noteOf(blockId);
  if (block && useUI.getState().editing?.blockId !== blockId) beginEdit(blockId, block.dayKey);
}

/** Ends the edit. The note is tidied and formatted, or removed when nothing was written in it. */
export function finishEdit(): void {
  insertHeard();
  settleRow();
  const { editing, editedSegIds, writtenAt, stopEditing } = useUI.getState();
  if (!editing) return;
  const { blockId } = editing;
  const { data, finishEditing } = useNotes.getState();
  const before = own(data.blocks, blockId);
  // The card shows the note as read first, so that all that follows reaches it as one change.
  stopEditing();
  settleTimes(blockId);
  forgetTextsBefore();
  const undo = finishEditing(blockId, [...editedSegIds], writtenAt);
  if (before) recordLeaving(before, undo);
  if (before) offerEmptied(before, data);
  tellSmartFormat(blockId, undo);
  maybeOfferLock(blockId);
  tellOf('editEnded', blockId);
}

/**
 * Offers to bring back what the note held before it was emptied in this edit. If that was a mistake, the user may notice
 * it only now. A note with a title stays, and so does a saved or shared one; any other was removed at the end of the edit.
 */
function offerEmptied(emptied: Block, data: NoteData): void {
  if (opened?.id !== emptied.id || !hasNoWords(emptied) || blockIsEmpty(opened)) return;
  const { title, segments } = opened;
  const left = noteOf(emptied.id);
  if (!left) {
    const { snapshot } = removeBlock(data, emptied.id);
    if (snapshot) offerBack({ ...snapshot, block: { ...emptied, title, segments } });
  } else if (!hasNoWords(opened)) {
    const putBack = () => {
      const now = noteOf(emptied.id);
      if (!now || !hasNoWords(now)) return;
      if (titleIsEmpty(now.title)) writeTitle(now.id, title, 'settled');
      writeSegments(now.id, () => segments);
    };
    offerUndo('Note emptied', putBack, { kind: 'delete' });
  }
}

/** Whether nothing is written below the note's title. */
const hasNoWords = ({ segments }: Block) => segments.every(segmentIsEmpty);

export function doneEditing(): void {
  dismissKeyboard();
  finishEdit();
}

/** Starts a new note at the end of a day and opens it. */
export function startBlockOn(dayKey: DayKey, kind: InsertedKind): void {
  const block = makeBlock(kind, dayKey);
  useNotes.getState().addBlock(block);
  const [first] = block.segments;
  beginEdit(block.id, dayKey, (first && firstFocusKey(first)) ?? undefined);
  if (first) useUI.getState().markEdited(first.id);
}

export const startBlockOnToday = (kind: InsertedKind) => startBlockOn(todayKey(), kind);
