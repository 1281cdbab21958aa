import { announce } from '@/platform/announce';
import { useNotes } from '@/state/useNotes';
import { type ToastSpec, useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';

/** Runs the action of a toast's button. */
export function actOnToast({ id, actionLabel, onAction }: ToastSpec): void {
  void impactAsync('light');
  const before = useNotes.getState();
  onAction?.();
  const { data, settings } = useNotes.getState();
  // Announced for screen readers. Undo does nothing if the user has changed the same thing again.
  const isUndone = data !== before.data || settings !== before.settings;
  if (actionLabel === 'Undo' && isUndone) announce('Undone');
  useUI.getState().dismissToast(id);
}
