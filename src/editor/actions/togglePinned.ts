import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { say } from '@/voice/say';

/** Pins a day's note to the top of Today, or takes it down again. */
export function togglePinned(blockId: string): void {
  const { data, togglePinned: toggle } = useNotes.getState();
  const wasPinned = own(data.blocks, blockId)?.pinned;
  toggle(blockId);
  void impactAsync('light');
  const message = say(wasPinned ? 'unpinned' : 'pinned');
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
}
