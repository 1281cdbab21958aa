import { useUI } from '@/state/useUI';

/** Moves the keyboard to a field, behind the text that stands in it. */
export function focusEnd(focusKey: string, text: string): void {
  const end = text.length;
  useUI.getState().requestFocus(focusKey, { start: end, end });
}
