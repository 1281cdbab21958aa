import { type LooseEnd, notOnTodayYet } from '@/model/notes/looseEnds';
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
  useUI.getState().showToast({ kind: 'info', message: messageFor(length), durationMs: 2200 });
}

function messageFor(added: number): string {
  if (added === 0) return 'Already on Today';
  return added === 1 ? 'Added to Today' : `${added} added to Today`;
}
