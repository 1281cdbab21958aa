import { announce } from '@/platform/announce';
import { currentAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { say } from '@/voice/say';

const SECOND_BEAT_MS = 110;

/** A job: celebrates each list that the user finishes. */
export const cheerFinishedLists = () => hearOf('listFinished', cheer);

function cheer(): void {
  // The list was finished on a widget, so the user wouldn't see this.
  if (currentAppState() !== 'active') return;
  announce('All done');
  void impactAsync('medium');
  after(SECOND_BEAT_MS, () => void impactAsync('heavy'));
  const message = say('allDone');
  if (message) useUI.getState().showToast({ kind: 'fun', message, durationMs: 2200 });
}
