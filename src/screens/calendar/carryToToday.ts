import { abandonEdit } from '@/editor/edits/abandonEdit';
import { type LooseEnd, notOnTodayYet } from '@/model/notes/looseEnds';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { notificationAsync } from '@/ui/haptics';

/** Puts what was left open on Today's list. If there are several items, a toast offers to undo it. */
export function carryToToday(entries: readonly LooseEnd[]): void {
  const { data, addLooseEnds } = useNotes.getState();
  const { length } = notOnTodayYet(data, entries, todayKey());
  addLooseEnds(entries);
  void notificationAsync('success');
  // Today's list is a copy that only this user has. The other members still see the items in the shared note.
  const isShared = entries.some(({ blockId }) => own(data.blocks, blockId)?.shared);
  const message = messageFor(length) + (isShared && length > 0 ? ', only for you' : '');
  if (length > 1) offerUndo(message, undoCarry(entries, data.blocks));
  else useUI.getState().showToast({ kind: 'info', message, durationMs: isShared ? 4000 : 2200 });
}

function messageFor(added: number): string {
  if (added === 0) return 'Already on Today';
  return added === 1 ? 'Added to Today' : `${added} added to Today`;
}

/** Returns a function that takes the items from Today again, except from notes that the user has changed since. */
function undoCarry(entries: readonly LooseEnd[], before: Readonly<Record<string, Block>>) {
  const { data } = useNotes.getState();
  const changed = (data.days[todayKey()] ?? [])
    .flatMap((id) => own(data.blocks, id) ?? [])
    .filter((note) => own(before, note.id) !== note);
  const keys = new Set(entries.map(({ key }) => key));
  return () => {
    const { deleteBlock, setSegments, updateSettings, settings } = useNotes.getState();
    for (const { id, segments } of changed) {
      if (own(useNotes.getState().data.blocks, id)?.segments !== segments) continue;
      const earlier = own(before, id)?.segments;
      if (earlier) setSegments(id, () => earlier);
      else if (deleteBlock(id)) abandonEdit(id);
    }
    const looseEndsHandled = settings.looseEndsHandled.filter((key) => !keys.has(key));
    updateSettings({ looseEndsHandled });
  };
}
