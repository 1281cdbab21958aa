import type { DayKey } from '@/model/records';
import { count, record, text } from '@/model/settings/fields';

/** Today's coins. */
export const crazyJar = record({ day: text(), n: count() });

export type CrazyJar = typeof crazyJar.first;

/** How many coins are in it: each day begins with an empty one. */
export const jarCount = (jar: CrazyJar, today: DayKey): number => (jar.day === today ? jar.n : 0);

export const addToJar = (jar: CrazyJar, today: DayKey): CrazyJar => ({
  day: today,
  n: jarCount(jar, today) + 1,
});
