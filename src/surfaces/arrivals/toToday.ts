// Adds text from outside the application to Today, with Smart Format, as if the user had typed it there.

import { blockFromShare, rotateImported, type ShareItem } from '@/model/arrivals/shareItem';
import { makeBlock, makeTextSegment } from '@/model/notes/makeBlock';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import type { SmartFormatUndo } from '@/smart/smartFormat';
import { smartFormatMessage, typedText } from '@/smart/smartFormatReport';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';

/** Adds a note with the text at the end of Today, and returns its id. */
export function addTextToToday(text: string): string {
  const note = { ...makeBlock('text', todayKey()), segments: [makeTextSegment(text)] };
  tellSmartFormat(addWritten(note), note.id);
  return note.id;
}

/** Adds the items that haven't arrived before. */
export function importShares(items: readonly ShareItem[]): void {
  const { data, settings } = useNotes.getState();
  const known = new Set(settings.sharesImported);
  const fresh = items.filter(({ id }) => {
    const isFresh = !known.has(id) && !own(data.blocks, id);
    known.add(id);
    return isFresh;
  });
  const notes = fresh.map((item) => blockFromShare(item, todayKey(), now()));
  const undo = notes.flatMap(addWritten);
  markShareHandled(...items.map(({ id }) => id));
  const last = notes.at(-1);
  if (last) tellSmartFormat(undo, last.id);
}

/** Keeps items from being imported again. Also for those that became a page, or that the user didn't want. */
export function markShareHandled(...ids: readonly string[]): void {
  const { settings, updateSettings } = useNotes.getState();
  const sharesImported = rotateImported(settings.sharesImported, ids);
  if (sharesImported !== settings.sharesImported) updateSettings({ sharesImported });
}

function addWritten(note: Block): readonly SmartFormatUndo[] {
  const { addBlock, finishEditing } = useNotes.getState();
  addBlock(note);
  return finishEditing(
    note.id,
    note.segments.map(({ id }) => id),
  );
}

function tellSmartFormat(undo: readonly SmartFormatUndo[], blockId: string): void {
  if (undo.length === 0) return;
  const text = typedText(undo.filter((record) => record.blockId === blockId));
  offerUndo(smartFormatMessage(undo), () => useNotes.getState().undoSmartFormat(undo), {
    kind: 'smart',
    sparkle: true,
    ...(text && { typed: { blockId, text } }),
  });
}
