import { ignoreClick } from '@/platform/ignoreClick';

/** A hand that holds a note to lift it isn't quite still. */
const SLIP = 6;

/**
 * Gesture Handler claims a pressed mouse for the words that it came down on, and the browser then selects
 * nothing beyond them. Once the mouse has left them, it is the browser's: the note isn't to be lifted.
 */
export function selectBeyondRow({ target: row, pointerId, clientX, clientY }: PointerEvent): void {
  const target = row as Element;
  if (!target.hasPointerCapture(pointerId) || target.closest('[data-writing]')) return;
  const { left, right, top, bottom } = target.getBoundingClientRect();
  const isBeside = clientX < left - SLIP || clientX > right + SLIP;
  if (!isBeside && clientY >= top - SLIP && clientY <= bottom + SLIP) return;
  target.dispatchEvent(new PointerEvent('pointercancel', { pointerId, bubbles: true }));
  target.releasePointerCapture(pointerId);
  // Where the mouse comes up, it would click what holds all that was selected, such as a table.
  ignoreClick();
}
