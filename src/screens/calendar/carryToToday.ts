import { type LooseEnd, notOnTodayYet } from '@/model/notes/looseEnds';
import { own } from '@/model/own';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { notificationAsync } from '@/ui/haptics';

/** Puts what was left open on Today's list. */
export function carryToToday(entries: readonly LooseEnd[]): void {
  const { data, addLooseEnds } = useNotes.getState();
  const { length } = notOnTodayYet(data, entries, todayKey());
  addLooseEnds(entries);
  void notificationAsync('success');
  // Today's list is a copy that only this user has. The other members still see the items in the shared note.
  const isShared = entries.some(({ blockId }) => own(data.blocks, blockId)?.shared);
  const message = messageFor(length) + (isShared && length > 0 ? ', only for you' : '');
  useUI.getState().showToast({ kind: 'info', message, durationMs: isShared ? 4000 : 2200 });
}

function messageFor(added: number): string {
  if (added === 0) return 'Already on Today';
  return added === 1 ? 'Added to Today' : `${added} added to Today`;
}
