import { type Clip, clip } from './keyframes';
import { eased, gently, REDUCED_FADE_MS, SNAP } from './motionCurves';

const FADE = clip(REDUCED_FADE_MS, (ms) => ({ opacity: 1 - ms / REDUCED_FADE_MS }));

const SHRINK = clip(220, (ms) => {
  const gone = eased(SNAP.bezier, ms, 220);
  return { opacity: 1 - gone, scale: 1 - 0.15 * gone };
});

/** The row is crumpled up and thrown away. */
const CRUMPLE = clip(600, (ms) => {
  const thrown = Math.max(0, Math.min(1, (ms - 260) / 120));
  const falling = Math.max(0, Math.min(1, (ms - 380) / 260));
  return {
    opacity: 1 - gently((ms - 420) / 180),
    y: -26 * (1 - (1 - thrown) ** 2) + 446 * falling ** 2,
    scale: 1 - 0.45 * eased(SNAP.bezier, ms, 160) - 0.33 * eased(SNAP.bezier, ms - 160, 140),
    degrees: 38 * gently(ms / 600),
  };
});

/** The exit animation of a list's row. */
export const leaving = (reduced: boolean, crumples = false): Clip =>
  reduced ? FADE : crumples ? CRUMPLE : SHRINK;
