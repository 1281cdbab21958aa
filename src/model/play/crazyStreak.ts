import { count, type Field, maybeDay, record } from '@/model/settings/fields';

const anyStreak = record({
  /** The last day that counted. */
  last: maybeDay(),
  count: count(),
  best: count(),
  /** The Monday of the week whose one missed day was forgiven. */
  freezeWeek: maybeDay(),
});

/** The days in a row on which the application was opened. */
export type CrazyStreak = typeof anyStreak.first;

export const NO_STREAK = anyStreak.first;

export const crazyStreak: Field<CrazyStreak> = {
  first: NO_STREAK,
  read: (value) => {
    const streak = anyStreak.read(value);
    // The later one of two streaks wins, so one that can't be counted on must not name a day.
    return streak?.count === 0 ? { ...streak, last: null } : streak;
  },
};

export function mergeStreaks(ours: CrazyStreak, theirs: CrazyStreak): CrazyStreak {
  const later = (theirs.last ?? '') > (ours.last ?? '') ? theirs : ours;
  return { ...later, best: Math.max(ours.best, theirs.best) };
}
