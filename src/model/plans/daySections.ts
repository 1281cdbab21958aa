// A page for several days may have a timeline for each, below a line such as "Saturday" or "Day 2: Castle".

import { pageDays } from '@/model/pages/pageDate';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, PageDate } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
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

const ANY_DAY: DayKey = '2026-01-01';

/** The day that a line begins with, if that is what the line is for: 'Saturday' of 'Saturday: Castle'. */
function dayOfLine(line: string): string | undefined {
  const [rest = ''] = REST_RE.exec(line) ?? [];
  const day = line.slice(0, line.length - rest.length).trim();
  if (day === '' || day.length > LONGEST_DAY || RELATIVE_RE.test(day)) return undefined;
  // 'Fri - Sun' is for all three days.
  if (DASH_RE.test(rest) && readHeading(rest, ANY_DAY).day) return undefined;
  const isDay = isDayNumber(day) || isWeekday(day) || readHeading(day, ANY_DAY).isOnlyDay;
  return isDay ? day : undefined;
}

/** Whether a text is the name of a weekday in the phone's language. */
const isWeekday = (text: string) =>
  Array.from({ length: 7 }, (_, index) => `2026-01-0${index + 1}`).some((day) =>
    isWeekdayOf(day, text),
  );

const isWeekdayOf = (dayKey: DayKey, text: string) =>
  formatWeekday(dayKey).toLowerCase() === text.toLowerCase();

/** The day above each timeline of a note, by the id of the timeline. */
const daysAbove = perRecord(({ title, segments }: Block): ReadonlyMap<string, string> => {
  const found = new Map<string, string>();
  const lastDayIn = (text: string) =>
    visibleText(text)
      .split('\n')
      .reduce<string | undefined>((day, line) => dayOfLine(line) ?? day, undefined);
  let day = lastDayIn(title);
  for (const segment of segments) {
    if (segment.type === 'text' || segment.type === 'heading') day = lastDayIn(segment.text) ?? day;
    if (segment.type === 'timeline' && day) found.set(segment.id, day);
  }
  return found;
});

/** Whether a timeline stands below the name of a day. */
export const isBelowDay = (block: Block, segmentId: string): boolean =>
  daysAbove(block).has(segmentId);

/**
 * Whether a timeline is for this day of its page. Without a day above it is for all, and also if the lines above name
 * none of the page's days.
 */
export function isForDay(block: Block, segmentId: string, date: PageDate, dayKey: DayKey): boolean {
  const above = daysAbove(block);
  const day = above.get(segmentId);
  if (day === undefined) return true;
  const days = pageDays(date);
  const isOf = (name: string, key: DayKey) =>
    isWeekdayOf(key, name) || isNamed(key, name, days.indexOf(key) + 1) === true;
  if (isOf(day, dayKey)) return true;
  const names = [...new Set(above.values())];
  return !names.some((name) => days.some((key) => isOf(name, key)));
}
