import { findTimes } from '@/model/time/foundTimes';
import { findWhen } from '@/model/time/readWhen';
import { SHORT_DAY } from '@/model/time/timeLabels';

// Most lines contain no time. These quick tests save the search for one.
const MAY_START_TIME_RE = /^(?:\d|noon|mid)/i;
const MAY_HOLD_LABEL_RE = /\d|noon|mid|mon|tue|wed|thu|fri|sat|sun/i;
const MAY_BE_WHEN_RE =
  /^(?:\d|noon|mid|to[dmn]|tmr|weekend|on |at |by |next |this |[a-z]{3,6}day|mon|tue|wed|thu|fri|sat|sun|jan|feb|mar|apr|may|ju[nl]|aug|sep|oct|nov|dec)/i;

export const holdsTime = (text: string) => findTimes(text).length > 0;
export const holdsDate = (text: string) => findWhen(text).days.length > 0;
/** endsWithDate('doctor sat', ' 11am') // true */
export const endsWithDate = (text: string, rest = '') =>
  findWhen(text + rest).days.at(-1)?.end === text.length;

/** Whether a text names a date and not only a weekday. */
export const holdsExactDate = (text: string) => findWhen(text).days.some((day) => !day.isWeekday);

/** withoutDays('York trip Fri 15 Jan') // 'York trip ' */
export const withoutDays = (text: string) =>
  findWhen(text).days.reduceRight(
    (rest, { start, end }) => rest.slice(0, start) + rest.slice(end),
    text,
  );

export const mayHoldTimeLabel = (text: string) => MAY_HOLD_LABEL_RE.test(text);
export const startsWithTime = (text: string) =>
  MAY_START_TIME_RE.test(text) && findTimes(text)[0]?.start === 0;

const SHORT_DAY_RE = new RegExp(`^${SHORT_DAY}\\b`, 'i');

export const startsWithShortDay = (text: string) => SHORT_DAY_RE.test(text);

const JOINTS_RE =
  /^(?:[\s\d,.!()–—-]|\uFE0F|\p{Extended_Pictographic}|\b(?:at|by|on|from|for|to|until|till)\b)*$/iu;

/** A text that consists only of a day, a time or both: 'Friday at 3pm', 'Tomorrow!' */
export function isOnlyWhen(text: string): boolean {
  if (!MAY_BE_WHEN_RE.test(text)) return false;
  const { days, times } = findWhen(text);
  const found = [...times, ...days].sort((a, b) => a.start - b.start);
  if (found.length === 0) return false;
  let rest = '';
  let end = 0;
  for (const phrase of found) {
    rest += text.slice(end, phrase.start);
    end = Math.max(end, phrase.end);
  }
  return JOINTS_RE.test(rest + text.slice(end));
}
