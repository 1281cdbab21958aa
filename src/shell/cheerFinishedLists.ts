import { announce } from '@/platform/announce';
import { currentAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { say } from '@/voice/say';

const SECOND_BEAT_MS = 110;

/** A job for the whole application: celebrates each list that somebody finishes. */
export const cheerFinishedLists = () => hearOf('listFinished', cheer);

function cheer(): void {
  // Ticked on the home screen, it is over before anybody looks here.
  if (currentAppState() !== 'active') return;
  announce('All done');
  void impactAsync('medium');
  after(SECOND_BEAT_MS, () => void impactAsync('heavy'));
  const message = say('allDone');
  if (message) useUI.getState().showToast({ kind: 'fun', message, durationMs: 2200 });
}
