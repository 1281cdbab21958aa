import { count, record, text } from '@/model/settings/fields';

/** Today's coins. */
export const crazyJar = record({ day: text(), n: count() });

export type CrazyJar = typeof crazyJar.first;
