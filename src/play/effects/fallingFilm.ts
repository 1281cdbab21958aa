import type { Millis } from '@/model/records';
import { type Film, film, type LookAt } from '@/ui/motion/film';

type Fall = { readonly delay: Millis; readonly duration: Millis };

const PICTURES = 24;

/**
 * One of many that fall, each in its own time and faster and faster, as a film of the whole show. So all begin
 * and end together: the browser puts the window together anew whenever one begins or ends by itself.
 */
export const fallingFilm = (show: Millis, { delay, duration }: Fall, lookAt: LookAt): Film =>
  film(PICTURES, (progress) => {
    const fallen = (progress * show - delay) / duration;
    return lookAt(Math.max(0, Math.min(1, fallen)) ** 2);
  });
