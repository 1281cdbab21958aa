// Where a swiped card comes to rest: to the right of its place, to the left of it, or in it.

export const ACTION_WIDTH = 80;
export const MENU_WIDTH = 56;

/** How far a card is moved when what lies beside it is just uncovered; 0 where nothing lies. */
export type Rests = { readonly left: number; readonly right: number };

export const SAVE_REST = ACTION_WIDTH + MENU_WIDTH;
export const DELETE_REST = -ACTION_WIDTH;
export const NOTE_RESTS: Rests = { left: DELETE_REST, right: SAVE_REST };

/** How many times further than the card the finger moves. */
export const FRICTION = 1.6;

const OPENS_BEYOND = 48;
/** A flick counts for more than it moved. */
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
  // From one side back over its place it only closes.
  if (from !== 0) return Math.sign(moved) === Math.sign(from) ? from : 0;
  return moved > 0 ? right : left;
}

/** How far a card is pulled until letting go acts at once: never where it can come to rest. */
export const fullSwipeLimit = (windowWidth: number, { left, right }: Rests) =>
  Math.max(-left, right, Math.min(0.34 * windowWidth, 190));
