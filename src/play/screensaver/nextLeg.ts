/** Where something is, and how fast it moves to the right and down in a second. */
export type Motion = {
  readonly x: number;
  readonly y: number;
  readonly vx: number;
  readonly vy: number;
};
type Room = { readonly width: number; readonly height: number };

type Leg = {
  /** At its end, already turned round. */
  readonly next: Motion;
  readonly seconds: number;
  /** How many walls it hits there: in a corner, two. */
  readonly hits: 1 | 2;
};

/** Two walls that are hit within one picture are hit at once. */
const AT_ONCE_S = 0.016;

/** The straight way from here to the next wall of a room in which it can move so far. */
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
