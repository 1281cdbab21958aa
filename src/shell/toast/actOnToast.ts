import { announce } from '@/platform/announce';
import { type ToastSpec, useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';

/** What pressing the button of a toast does. */
export function actOnToast({ id, actionLabel, onAction }: ToastSpec): void {
  void impactAsync('light');
  onAction?.();
  // Everybody else sees it.
  if (actionLabel === 'Undo') announce('Undone');
  useUI.getState().dismissToast(id);
}
