// Where a swiped card comes to rest: moved to the left, to the right, or in its own place.

export const ACTION_WIDTH = 80;
export const MENU_WIDTH = 56;

/** The displacement at which each side is just uncovered; 0 for a side without buttons. */
export type Rests = { readonly left: number; readonly right: number };

export const SAVE_REST = ACTION_WIDTH + MENU_WIDTH;
export const DELETE_REST = -ACTION_WIDTH;
export const NOTE_RESTS: Rests = { left: DELETE_REST, right: SAVE_REST };

/** How many times further than the card the finger moves. */
export const FRICTION = 1.6;

const OPENS_BEYOND = 48;
/** A flick counts as if it went on for this long. */
const TOSS_SECONDS = 0.05;

/** Where a card goes when the finger leaves it. */
export function restAfter(
  from: number,
  translation: number,
  velocity: number,
  { left, right }: Rests,
): number {
  'worklet';
  const moved = (translation + TOSS_SECONDS * velocity) / FRICTION;
  if (Math.abs(moved) <= OPENS_BEYOND) return from;
  // A swipe back from one side only closes it, and never opens the other.
  if (from !== 0) return Math.sign(moved) === Math.sign(from) ? from : 0;
  return moved > 0 ? right : left;
}

/** The displacement from which letting go acts at once. It lies beyond both places of rest. */
export const fullSwipeLimit = (windowWidth: number, { left, right }: Rests) =>
  Math.max(-left, right, Math.min(0.34 * windowWidth, 190));
