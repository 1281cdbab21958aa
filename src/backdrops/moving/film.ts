import type { Look } from '@/ui/motion/motion';

/**
 * How something looks at each moment of a pass, from 0 to 1. It names no opacity unless that changes: a
 * layer that only moves is cheaper.
 */
export type LookAt = (progress: number) => Partial<Look>;

/** Looks at equal distances, from the beginning of a pass to its end. */
export type Film = readonly Partial<Look>[];

/**
 * A movement as so many pictures with straight ways between them. The phone and the browser play it by
 * themselves, so nothing is worked out while it moves.
 */
export const film = (pictures: number, lookAt: LookAt): Film =>
  Array.from({ length: pictures + 1 }, (_, at) => lookAt(at / pictures));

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
