/** How far a pressed mouse may move and still lift the note. */
const SLIP = 6;

/**
 * Lets the user select text beyond the words that the mouse was pressed on. Gesture Handler
 * captures the pointer for those, and the browser would select nothing else. Once the mouse has
 * left them, the gesture is cancelled: the note isn't to be lifted.
 */
export function selectBeyondRow({ target: row, pointerId, clientX, clientY }: PointerEvent): void {
  const target = row as Element;
  if (!target.hasPointerCapture(pointerId) || target.closest('[data-writing]')) return;
  const { left, right, top, bottom } = target.getBoundingClientRect();
  const isBeside = clientX < left - SLIP || clientX > right + SLIP;
  if (!isBeside && clientY >= top - SLIP && clientY <= bottom + SLIP) return;
  target.dispatchEvent(new PointerEvent('pointercancel', { pointerId, bubbles: true }));
  target.releasePointerCapture(pointerId);
}
