import { useUI } from '@/state/useUI';
import type { GoOnIn } from './goOnInType';

// With an on-screen keyboard, Return only closes that.
export const goOnIn: GoOnIn = (view) => {
  if (useUI.getState().keyboardHeight > 0) return;
  (view as unknown as HTMLElement | null)?.querySelector('button')?.focus();
};
