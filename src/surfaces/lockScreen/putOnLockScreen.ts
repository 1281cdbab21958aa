import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { hideOutside } from '@/surfaces/covers/covers';
import { tell } from '@/ui/dialog/dialog';
import { notificationAsync } from '@/ui/haptics';
import { say } from '@/voice/say';
import { followChecklist } from './followChecklist';

/** Puts a list on the lock screen when the user asks for it, and tells them whether that worked. */
export async function putOnLockScreen(blockId: string, trouble: string): Promise<void> {
  if (hideOutside(useNotes.getState().settings)) {
    const message =
      'Lock Vellumary is hiding note text outside the app, so this can’t go on the Lock Screen.';
    useUI.getState().showToast({ kind: 'info', message, durationMs: 3500 });
    void notificationAsync('warning');
    return;
  }
  const isThere = await followChecklist(blockId).catch(() => false);
  void notificationAsync(isThere ? 'success' : 'warning');
  if (isThere) {
    useUI.getState().showToast({ kind: 'info', message: say('following'), durationMs: 3000 });
  } else await tell(trouble, 'Turn on notifications for Vellumary in Settings, then try again.');
}
