type Spot = { readonly x: number; readonly y: number };
type Place = Spot & {
  /** Relative to a squiggle in a text. */
  readonly size: number;
};

/** The squiggle's size after the application's name, and while it runs. */
const HOME = 1.4;
export const BIG = 4.2;
/** The progress at which the squiggle has landed, leaves the window, and jumps back to the name. */
export const LANDED = 0.14;
const GONE = 0.5;
export const RETURNED = 0.86;

const part = (progress: number, from: number, to: number) => (progress - from) / (to - from);
/** The height of a thrown ball at progress `t`. */
const arc = (height: number, t: number) => 4 * height * t * (1 - t);
const hops = (t: number) => 22 * Math.abs(Math.sin(7 * Math.PI * t));

/**
 * The squiggle's position at a progress of its run: it jumps down from the name, leaves at the left edge, comes back
 * from the right, and jumps up to the name again.
 */
export function runPath(progress: number, home: Spot, width: number, ground: number): Place {
  if (progress < LANDED) {
    const t = part(progress, 0, LANDED);
    const y = home.y + (ground - home.y) * t - arc(120, t);
    return { x: home.x - 30 * t, y, size: HOME + (BIG - HOME) * t };
  }
  if (progress < GONE) {
    const t = part(progress, LANDED, GONE);
    return { x: home.x - 30 - (home.x + 60) * t, y: ground - hops(t), size: BIG };
  }
  if (progress < RETURNED) {
    const t = part(progress, GONE, RETURNED);
    const start = width + 60;
    return { x: start - (start - home.x) * t, y: ground - hops(t), size: BIG };
  }
  const t = part(progress, RETURNED, 1);
  const y = ground + (home.y - ground) * t - arc(90, t);
  return { x: home.x, y, size: BIG - (BIG - HOME) * t };
}
