import { type ToastSpec, useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';

/** What pressing the button of a toast does. */
export function actOnToast({ id, onAction }: ToastSpec): void {
  void impactAsync('light');
  onAction?.();
  useUI.getState().dismissToast(id);
}
