// A page for several days may have a timeline for each, below a line such as "Saturday" or "Day 2: Castle".

import { pageDays } from '@/model/pages/pageDate';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, HeadingSegment, PageDate, TextSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { perLocale } from '@/model/text/phoneLocale';
import { ANY_DAY, addDays } from '@/model/time/dayKey';
import { formatWeekday } from '@/model/time/formatDay';
import { readHeading } from '@/model/time/readWhen';
import { isDayNumber, isNamed } from './labelsOn';

/** Longer than 'Wednesday 23 September 2026' */
const LONGEST_DAY = 40;
/** What follows the day: ' - Castle', ': Castle', ', 9 January' */
const REST_RE = /\s[-–—]\s.*|[:,(|·].*/;
const DASH_RE = /^\s[-–—]/;
/** On a page, these don't tell which of its days is meant. */
const RELATIVE_RE = /\b(?:to|yester)(?:day|morrow|night)\b|\b(?:this|next|last|week|weekend)\b/i;

/** The day that a line begins with, if that is what the line is for: 'Saturday' of 'Saturday: Castle'. */
function dayOfLine(line: string): string | undefined {
  const [rest = ''] = REST_RE.exec(line) ?? [];
  const day = line.slice(0, line.length - rest.length).trim();
  if (day === '' || day.length > LONGEST_DAY || RELATIVE_RE.test(day)) return undefined;
  // 'Fri - Sun' is for all three days.
  if (DASH_RE.test(rest) && readHeading(rest, ANY_DAY).day) return undefined;
  const isDay =
    isDayNumber(day) || weekdays().has(day.toLowerCase()) || readHeading(day, ANY_DAY).isOnlyDay;
  return isDay ? day : undefined;
}

const weekdayOf = (dayKey: DayKey, locale?: string) => formatWeekday(dayKey, locale).toLowerCase();

const weekdays = perLocale(
  (locale) =>
    new Set(Array.from({ length: 7 }, (_, days) => weekdayOf(addDays(ANY_DAY, days), locale))),
);

/** The last day that a text has on a line of its own. */
const lastDayIn = (text: string): string | undefined =>
  visibleText(text)
    .split('\n')
    .reduce<string | undefined>((day, line) => dayOfLine(line) ?? day, undefined);

/** Cached, so that typing only reads the lines of one segment again. */
const dayIn = perRecord(({ text }: TextSegment | HeadingSegment) => lastDayIn(text));

/** The day above each timeline of a note, by the id of the timeline. */
const daysAbove = perRecord(({ title, segments }: Block): ReadonlyMap<string, string> => {
  const found = new Map<string, string>();
  let day = lastDayIn(title);
  for (const segment of segments) {
    if (segment.type === 'text' || segment.type === 'heading') day = dayIn(segment) ?? day;
    if (segment.type === 'timeline' && day) found.set(segment.id, day);
  }
  return found;
});

/** Whether a timeline stands below the name of a day. */
export const isBelowDay = (block: Block, segmentId: string): boolean =>
  daysAbove(block).has(segmentId);

const daysOf = perRecord(pageDays);

/**
 * Whether a timeline is for this day of its page. Without a day above it is for all, and also if the lines above name
 * none of the page's days.
 */
export function isForDay(block: Block, segmentId: string, date: PageDate, dayKey: DayKey): boolean {
  const above = daysAbove(block);
  const day = above.get(segmentId);
  if (day === undefined) return true;
  const days = daysOf(date);
  const isOf = (name: string, key: DayKey) =>
    weekdayOf(key) === name.toLowerCase() || isNamed(key, name, days.indexOf(key) + 1) === true;
  if (isOf(day, dayKey)) return true;
  const names = [...new Set(above.values())];
  return !names.some((name) => days.some((key) => isOf(name, key)));
}
