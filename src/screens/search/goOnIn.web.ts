import { useUI } from '@/state/useUI';
import type { GoOnIn } from './goOnInType';

// Where a keyboard lies on the screen, Return only puts it down.
export const goOnIn: GoOnIn = (view) => {
  if (useUI.getState().keyboardHeight > 0) return;
  (view as unknown as HTMLElement | null)?.querySelector('button')?.focus();
};
