import type { Millis } from '@/model/records';
import { type Film, film, type LookAt } from '@/ui/motion/film';

type Time = { readonly delay: Millis; readonly duration: Millis };

const PICTURES = 30;

/**
 * One of many pieces, each in its own time, as a film of the whole show. So all begin and end together: the
 * browser puts the window together anew whenever one begins or ends by itself.
 */
export const timedFilm = (show: Millis, { delay, duration }: Time, lookAt: LookAt): Film =>
  film(PICTURES, (progress) =>
    lookAt(Math.max(0, Math.min(1, (progress * show - delay) / duration))),
  );
