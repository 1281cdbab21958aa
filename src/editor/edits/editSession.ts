// One note at a time is open for typing. Here an edit begins and ends, whoever asks for it.

import { firstFocusKey } from '@/model/notes/focusKeys';
import { makeBlock } from '@/model/notes/makeBlock';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { dismissKeyboard } from '@/platform/keyboard';
import { tellOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import type { InsertedKind } from './addInsideBlock';
import { recordLeaving } from './history';
import { maybeOfferLock } from './maybeOfferLock';
import { tellSmartFormat } from './tellSmartFormat';
import { settleRow, settleTimes } from './typedRows';
import { mayWrite } from './writeNote';

/** Opens a note for typing, with the keyboard in the field of that key when one is given. */
export function beginEdit(blockId: string, dayKey: DayKey, focusKey?: string): void {
  if (!mayWrite(blockId)) return;
  const { editing } = useUI.getState();
  const isOpen = editing?.blockId === blockId;
  if (!isOpen) finishEdit();
  useUI.getState().startEditing({ blockId, dayKey }, focusKey);
  if (!isOpen) tellOf('editBegun', blockId);
}

/** Ends the edit: the note is tidied and formatted, or goes when nothing was written in it. */
export function finishEdit(): void {
  settleRow();
  const { editing, editedSegIds, stopEditing } = useUI.getState();
  if (!editing) return;
  const { blockId } = editing;
  const { data, finishEditing } = useNotes.getState();
  const before = own(data.blocks, blockId);
  // The card reads again first, so that what comes now reaches it as one change.
  stopEditing();
  settleTimes(blockId);
  const undo = finishEditing(blockId, [...editedSegIds]);
  if (before) recordLeaving(before, undo);
  tellSmartFormat(blockId, undo);
  maybeOfferLock(blockId);
  tellOf('editEnded', blockId);
}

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
