import type { Film, Look } from '@/ui/motion/film';

/** What the film shows at a moment from 0 to 1, also between two of its pictures. */
export function pictureAt(film: Film, progress: number): Partial<Look> {
  const place = progress * (film.length - 1);
  const before = film[Math.floor(place)] ?? {};
  const after = film[Math.ceil(place)] ?? before;
  const part = place % 1;
  return Object.fromEntries(
    Object.entries(before).map(([name, from]) => {
      const to = after[name as keyof Look] ?? from;
      return [name, from + (to - from) * part];
    }),
  );
}
