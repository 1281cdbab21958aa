import { hasScreenLock } from '@/platform/authentication';
import { useNotes } from '@/state/useNotes';
import { ask, tell } from '@/ui/dialog/dialog';
import { askOwner } from '../pageLock/askOwner';

/** Turns the lock of the whole application on, for the phone's owner, or off. */
export async function toggleLock(on: boolean): Promise<void> {
  const { updateSettings } = useNotes.getState();
  if (!on) return updateSettings({ lockRuvo: false });
  if (!(await hasScreenLock())) {
    return tell(
      'Set up a screen lock first',
      'Lock Vellumary uses your fingerprint, face unlock or screen lock.',
    );
  }
  if (!(await askOwner('Turn on Lock Vellumary'))) return;
  const answer = await ask(
    'Also hide note text outside the app?',
    'Notifications and widgets show that Vellumary is locked instead of your words.',
    [{ label: 'Only Lock the App' }, { label: 'Hide It Too' }],
  );
  updateSettings({ lockRuvo: true, lockHideOutside: answer === 'Hide It Too' });
}
