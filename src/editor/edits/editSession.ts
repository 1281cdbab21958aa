// One note at a time is open for typing. Here an edit begins and ends, whoever asks for it.

import { focusKeys } from '@/model/notes/focusKeys';
import { makeBlock, type NewBlockKind } from '@/model/notes/makeBlock';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { dismissKeyboard } from '@/platform/keyboard';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { tellSmartFormat } from './tellSmartFormat';
import { mayWrite } from './writeNote';

/** Rows whose time was typed by hand: it shows as typed until the edit ends. */
const typedTimes = new Set<string>();

export const markTimeTyped = (rowId: string) => void typedTimes.add(rowId);
export const timeTyped = (rowId: string) => typedTimes.has(rowId);

/** Opens a note for typing, with the keyboard in the field of that key when one is given. */
export function beginEdit(blockId: string, dayKey: DayKey, focusKey?: string): void {
  if (!mayWrite(blockId)) return;
  const { editing } = useUI.getState();
  if (editing && editing.blockId !== blockId) finishEdit();
  useUI.getState().startEditing({ blockId, dayKey }, focusKey);
}

/** Ends the edit: the note is tidied and formatted, or goes when nothing was written in it. */
export function finishEdit(): void {
  const { editing, editedSegIds, stopEditing } = useUI.getState();
  if (!editing) return;
  const { blockId } = editing;
  // The card reads again first, so that what comes now reaches it as one change.
  stopEditing();
  const { finishEditing, settleTypedTimes } = useNotes.getState();
  settleTypedTimes(blockId, typedTimes, Date.now());
  typedTimes.clear();
  tellSmartFormat(blockId, finishEditing(blockId, [...editedSegIds]));
}

export function doneEditing(): void {
  dismissKeyboard();
  finishEdit();
}

/** Starts a new note at the end of a day and opens it. */
export function startBlockOn(dayKey: DayKey, kind: NewBlockKind): void {
  const block = makeBlock(kind, dayKey);
  useNotes.getState().addBlock(block);
  const [first] = block.segments;
  const firstItem = first?.type === 'checklist' ? first.items[0] : undefined;
  const key = firstItem ? focusKeys.item(firstItem.id) : focusKeys.seg(first?.id ?? '');
  beginEdit(block.id, dayKey, key);
  if (first) useUI.getState().markEdited(first.id);
}

export const startBlockOnToday = (kind: NewBlockKind) => startBlockOn(todayKey(), kind);
