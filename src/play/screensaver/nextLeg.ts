/** A position, and a speed to the right and down per second. */
export type Motion = {
  readonly x: number;
  readonly y: number;
  readonly vx: number;
  readonly vy: number;
};
type Room = { readonly width: number; readonly height: number };

type Leg = {
  /** The motion after the bounce at the end of this leg. */
  readonly next: Motion;
  readonly seconds: number;
  /** How many walls it hits: two in a corner. */
  readonly hits: 1 | 2;
};

/** Two walls hit within the same frame count as a corner. */
const AT_ONCE_S = 0.016;

/** The straight leg from here to the next wall. `width` and `height` are how far the object can move. */
export function nextLeg({ x, y, vx, vy }: Motion, { width, height }: Room): Leg {
  const across = timeTo(x, vx, width);
  const down = timeTo(y, vy, height);
  const seconds = Math.min(across, down);
  const hitsSide = across - seconds < AT_ONCE_S;
  const hitsEnd = down - seconds < AT_ONCE_S;
  return {
    seconds,
    hits: hitsSide && hitsEnd ? 2 : 1,
    next: {
      x: hitsSide ? wallAhead(vx, width) : x + vx * seconds,
      y: hitsEnd ? wallAhead(vy, height) : y + vy * seconds,
      vx: hitsSide ? -vx : vx,
      vy: hitsEnd ? -vy : vy,
    },
  };
}

const wallAhead = (speed: number, length: number) => (speed > 0 ? length : 0);
const timeTo = (place: number, speed: number, length: number) =>
  Math.max(0, (wallAhead(speed, length) - place) / speed);
