import { own } from '@/model/own';
import { pageDays } from '@/model/pages/pageDate';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import type { DayKey, NoteData, PageDate } from '@/model/records';
import { type ClockTime, MIDNIGHT } from '@/model/time/clockTime';
import { addDays, parseDayKey } from '@/model/time/dayKey';
import { startOf } from '@/model/time/parseClockLabel';
import { segmentLines } from './pageText';

/** An event for the phone's calendar. */
export type CalendarEvent = {
  readonly id: string;
  readonly title: string;
  readonly start: Date;
  readonly end: Date;
  readonly allDay: boolean;
  readonly notes: string;
  /** Leads back to the page. */
  readonly url: string;
};

const HOUR = 3_600_000;

/**
 * One event for each day of a dated page, with the page's timelines as notes and the address under
 * which the page opens.
 */
export function calendarEvents(data: NoteData, pageId: string, url: string): CalendarEvent[] {
  const page = own(data.pages, pageId);
  const date = page?.date;
  if (!date) return [];
  const timelines = pageBlocks(data, pageId)
    .flatMap((block) => block.segments)
    .filter((segment) => segment.type === 'timeline')
    .flatMap(segmentLines);
  const link = `Open in Vellumary: ${url}`;
  const notes = (timelines.length > 0 ? [...timelines, '', link] : [link]).join('\n');
  const title = page.title.trim() || UNTITLED_PAGE;
  return pageDays(date).map((dayKey) => ({
    id: `${pageId}-${dayKey}`,
    title,
    ...hoursOn(dayKey, date),
    notes,
    url,
  }));
}

function hoursOn(dayKey: DayKey, { from, to }: PageDate) {
  const nextDay = addDays(dayKey, 1);
  const opens = from && startOf(from);
  if (!opens) {
    return { start: momentOf(dayKey, MIDNIGHT), end: momentOf(nextDay, MIDNIGHT), allDay: true };
  }
  const start = momentOf(dayKey, opens);
  const closes = to && startOf(to);
  if (!closes) return { start, end: new Date(start.getTime() + HOUR), allDay: false };
  const end = momentOf(dayKey, closes);
  // An evening may end after midnight.
  return { start, end: end > start ? end : momentOf(nextDay, closes), allDay: false };
}

function momentOf(dayKey: DayKey, { hours, minutes }: ClockTime): Date {
  const moment = parseDayKey(dayKey);
  moment.setHours(hours, minutes);
  return moment;
}
