import { announce } from '@/platform/announce';
import { useNotes } from '@/state/useNotes';
import { type ToastSpec, useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';

/** What pressing the button of a toast does. */
export function actOnToast({ id, actionLabel, onAction }: ToastSpec): void {
  void impactAsync('light');
  const before = useNotes.getState();
  onAction?.();
  const { data, settings } = useNotes.getState();
  // What was changed once more stays as it is. Everybody else sees what happens.
  const isUndone = data !== before.data || settings !== before.settings;
  if (actionLabel === 'Undo' && isUndone) announce('Undone');
  useUI.getState().dismissToast(id);
}
