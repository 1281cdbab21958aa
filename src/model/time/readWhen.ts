import type { DayKey } from '@/model/records';
import type { TextRange } from '@/model/text/textRange';
import type { ClockTime } from './clockTime';
import { dayKeyFor, parseDayKey, readDayKey } from './dayKey';
import { findDates } from './foundDates';
import { findTimes } from './foundTimes';
import { momentIn } from './reminderMoment';

/** When something is, as a text tells it. */
export type When = {
  /** Where the words for its day and time stand, in order. */
  readonly words: readonly TextRange[];
  /** The day they name, the first of several. Null for none. */
  readonly day: DayKey | null;
  /** The time they name, the beginning of a range. Null for none. */
  readonly time: ClockTime | null;
  /** They tell of a day before the one they were written on: "yesterday", "14 March 2025". */
  readonly isOver: boolean;
};

/**
 * Reads when something is. `written` is the day on which the text was typed: "tomorrow" is the day after.
 *
 *     readWhen('Dentist Fri 22 Jan at 3pm', '2027-01-04') // day: '2027-01-22', time: 15:00
 */
export function readWhen(text: string, written: DayKey): When {
  const words = [...findDates(text), ...findTimes(text)].sort((a, b) => a.start - b.start);
  const { day, time } = momentIn(text, parseDayKey(written));
  const dayKey = day && dayKeyFor(day);
  return { words, day: dayKey, time, isOver: dayKey !== null && dayKey < written };
}

/**
 * The moment at which something begins, null when it names no time or is over. `otherwise` is its day
 * when it names none: that of its list.
 */
export function beginningOf({ day, time, isOver }: When, otherwise: DayKey): Date | null {
  if (!time || isOver) return null;
  return new Date(...readDayKey(day ?? otherwise), time.hours, time.minutes);
}
