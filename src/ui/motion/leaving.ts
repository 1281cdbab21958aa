import type { Millis } from '@/model/records';
import { type Film, filmFor, type Look } from './film';
import { eased, gently, REDUCED_FADE_MS, SNAP } from './motionCurves';

/** How the row of a list leaves. */
export type Leaving = { readonly duration: Millis; readonly film: Film };

const leaving = (duration: Millis, lookAt: (ms: Millis) => Look): Leaving => ({
  duration,
  film: filmFor(duration, lookAt),
});

export const FADE = leaving(REDUCED_FADE_MS, (ms) => ({ opacity: 1 - ms / REDUCED_FADE_MS }));

export const SHRINK = leaving(220, (ms) => {
  const gone = eased(SNAP.bezier, ms, 220);
  return { opacity: 1 - gone, scale: 1 - 0.15 * gone };
});

/** Crumpled up and thrown away. */
export const CRUMPLE = leaving(600, (ms) => {
  const thrown = Math.max(0, Math.min(1, (ms - 260) / 120));
  const falling = Math.max(0, Math.min(1, (ms - 380) / 260));
  return {
    opacity: 1 - gently((ms - 420) / 180),
    y: -26 * (1 - (1 - thrown) ** 2) + 446 * falling ** 2,
    scale: 1 - 0.45 * eased(SNAP.bezier, ms, 160) - 0.33 * eased(SNAP.bezier, ms - 160, 140),
    turn: 38 * gently(ms / 600),
  };
});
