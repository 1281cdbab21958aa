import type { DayKey } from '@/model/records';
import { daysBetween } from '@/model/time/dayKey';
import { weekOf } from '@/model/time/weekOf';
import type { CrazyStreak, StreakDays } from './crazyStreak';

/** The streak after the application was opened on a day, or the streak itself when that changes nothing. */
export function openedOn(streak: CrazyStreak, today: DayKey): CrazyStreak {
  const { last, count, earlier } = streak;
  if (last === null) return counted(streak, today, 1);
  const gap = daysBetween(last, today);
  if (gap === 0) return streak;
  if (gap < 0) {
    if (!isFromAhead(streak, today)) return streak;
    // Takes back the days that a wrong clock counted, and goes on from the streak before them.
    return openedOn({ ...streak, last: null, count: 0, ...earlier, earlier: null }, today);
  }
  if (gap === 1) return counted(streak, today, count + 1);
  if (gap === 2 && freezeLeft(streak, today)) {
    return { ...counted(streak, today, count + 1), freezeWeek: weekOf(today) };
  }
  return { ...counted(streak, today, 1), earlier: { last, count } };
}

const counted = (streak: CrazyStreak, last: DayKey, count: number): CrazyStreak => ({
  ...streak,
  last,
  count,
  best: Math.max(streak.best, count),
});

/**
 * Whether all days of a streak lie ahead of today, so that a wrong clock has counted them. When only some
 * do, the clock may be wrong now, or the user has flown over the date line: then the streak stays.
 */
function isFromAhead({ last, count, earlier }: CrazyStreak, today: DayKey): boolean {
  if (last === null || daysBetween(today, last) <= count) return false;
  return earlier?.last ? earlier.last <= today : count <= 1;
}

/** Whether the one missed day that each week forgives is still free. */
export const freezeLeft = ({ freezeWeek }: CrazyStreak, today: DayKey): boolean =>
  freezeWeek !== weekOf(today);

/** The days to show: 0 once the streak is broken, and not while one missed day can still be forgiven. */
export function liveStreak(streak: CrazyStreak, today: DayKey): number {
  const { last, count }: StreakDays = streak;
  if (last === null) return 0;
  const gap = daysBetween(last, today);
  return gap <= 1 || (gap === 2 && freezeLeft(streak, today)) ? count : 0;
}
