import type { DayKey } from '@/model/records';
import { count, type Field, maybe, maybeDay, record, type ValuesOf } from '@/model/settings/fields';
import { addDays, daysBetween } from '@/model/time/dayKey';
import { greaterOf } from './greaterOf';

const days = {
  /** The last day that counted. */
  last: maybeDay(),
  /** How many in a row, up to that one. */
  count: count(),
};

const anyStreak = record({
  ...days,
  best: count(),
  /** The Monday of the week whose one missed day was forgiven. */
  freezeWeek: maybeDay(),
  /** The days before the last gap. A clock that ran ahead for a while may have made it. */
  earlier: maybe(record(days)),
});

/** The days in a row on which the application was opened. */
export type CrazyStreak = typeof anyStreak.first;
export type StreakDays = ValuesOf<typeof days>;

export const NO_STREAK = anyStreak.first;

export const crazyStreak: Field<CrazyStreak> = {
  first: NO_STREAK,
  read: (value) => {
    const streak = anyStreak.read(value);
    // A damaged count reads as 0. Without its day that streak loses against any other in a merge.
    return streak?.count === 0 ? { ...streak, last: null } : streak;
  },
};

/** The later one of two. Days that two devices counted in turn are one streak. */
export function mergeStreaks(ours: CrazyStreak, theirs: CrazyStreak): CrazyStreak {
  const later = greaterOf(ours, theirs, ({ last, count }) => [last ?? '', count]);
  const whole = joinedDays(later === ours ? theirs : ours, later);
  return { ...later, count: whole, best: Math.max(ours.best, theirs.best, whole) };
}

function joinedDays(older: CrazyStreak, later: CrazyStreak): number {
  if (older.last === null || later.last === null) return later.count;
  const since =
    daysBetween(older.last, later.last) - Number(hasMissedOne(older.last, older, later));
  const theyMeet = since <= later.count;
  return theyMeet ? Math.max(later.count, older.count + since) : later.count;
}

/** Whether a missed day was forgiven since then, which counts for neither streak. */
const hasMissedOne = (since: DayKey, older: CrazyStreak, { last, freezeWeek }: CrazyStreak) =>
  freezeWeek !== null &&
  freezeWeek !== older.freezeWeek &&
  addDays(freezeWeek, 6) > since &&
  last !== addDays(since, 1);
