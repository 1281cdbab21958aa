import type { LooseEnd } from '@/model/notes/looseEnds';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { notificationAsync } from '@/ui/haptics';

/** Puts what was left open on Today's list. */
export function carryToToday(entries: readonly LooseEnd[]): void {
  useNotes.getState().addLooseEnds(entries);
  void notificationAsync('success');
  const message = entries.length === 1 ? 'Added to Today' : `${entries.length} added to Today`;
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2200 });
}
