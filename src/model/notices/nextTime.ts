import {
  type ClockTime,
  DAWN,
  isLater,
  MIDNIGHT,
  MORNING,
  minutesOf,
  NOON,
  writesAllHours,
} from '@/model/time/clockTime';
import type { When } from '@/model/time/readWhen';
import { isEarly, isNightly, mayBeAt, mayBeEarly } from '@/model/time/usualHours';

/** Reads an item's text. An hour without am or pm is the first one after `earliest`. */
type Read = (earliest: ClockTime) => When;

const EVENING: ClockTime = { hours: 17, minutes: 0 };
const BEDTIME: ClockTime = { hours: 20, minutes: 0 };
/** 'Feed at 2', but not 'Feed the cat at 5' */
const NIGHT_FEED_RE = /\b(?:bottle|calpol|feed)\s(?:at\s)?\d/i;

/**
 * When to remind of an item whose text names no day: the next time that it can mean after it was written.
 *
 * 1. Later on the same day, if it may happen so late: 'Call Jo at 8', written at 9:10, is for 20:00.
 * 2. Written in the evening, on the next day: 'Dentist 8:30', written at 17:40, is for 8:30, as no dentist is open at 20:30.
 *    'Feed at 2', written at 22:00, is for the night.
 * 3. Otherwise it is over: 'Call Jo 8am', written at 9:10, or 'Call Jo 3pm', written at 17:10.
 *
 * `when` is the text as read without regard to when it was written.
 */
export function nextTime(
  text: string,
  when: When,
  read: Read,
  written: ClockTime,
): { readonly when: When; readonly isNextDay: boolean } {
  const later = laterThatDay(text, when, read, written);
  if (later) return { when: later, isNextDay: false };
  if (isLater(EVENING, written)) return { when, isNextDay: false };
  // 'Pill at 12'
  const isMidnight = when.time?.hours === NOON.hours && isNightly(text);
  return isMidnight || (isLater(written, BEDTIME) && NIGHT_FEED_RE.test(text))
    ? { when: read(MIDNIGHT), isNextDay: true }
    : { when, isNextDay: isLongAgo(when, written) && !mayBeLength(text, when) };
}

function laterThatDay(text: string, when: When, read: Read, written: ClockTime): When | null {
  const isToCome = ({ time }: When) => time !== null && !isLater(written, time);
  const isNight = isLater(MORNING, written);
  if (isNight && mayBeEarly(text)) {
    // 'Feed at 4', written at 1:10. But 'Call Jo at 4' is for the afternoon.
    const next = read(written);
    if (next.time && next.time.hours < NOON.hours && isToCome(next)) return next;
  }
  if (isToCome(when)) return when;
  if (isNight || hasJustBeen(when, written)) return null;
  const later = read(written);
  // 'Check again at 10', written in the evening. Written before, it rather was in the morning.
  const latest = isLater(EVENING, written) ? 22 : 23;
  return later.time && isToCome(later) && mayBeAt(later.time, text, latest) ? later : null;
}

const minutesSince = ({ time }: When, written: ClockTime) =>
  time ? minutesOf(written) - minutesOf(time) : 0;

/** 'Call with Ana 9:30', noted at 9:40, isn't for the evening. */
const hasJustBeen = (when: When, written: ClockTime) => minutesSince(when, written) < 60;
/** Long enough for a new plan. Before that, it may be a note of what was. */
const isLongAgo = (when: When, written: ClockTime) => minutesSince(when, written) >= 5 * 60;

/** '01:30' and '1am' */
const CLEARLY_EARLY_RE = /^0\d|a\.?m/i;

/** Whether it may be a length, such as '0:45' or '5:30': it must wake nobody. */
function mayBeLength(text: string, { time, times: [first] }: When): boolean {
  if (!time || !first || !isLater(MORNING, time)) return false;
  if (CLEARLY_EARLY_RE.test(text.slice(first.start, first.end))) return false;
  // 'Get up 3:30', but 'Bus 3:15' is rather in the afternoon, also on the 24-hour clock.
  return isLater(DAWN, time) ? !isEarly(text) : !mayBeEarly(text) && !writesAllHours();
}
