import { coversDay } from '@/model/pages/pageDate';
import type { Block, DayKey, Page, PageDate } from '@/model/records';
import { minutesOf } from '@/model/time/clockTime';
import { daysBetween } from '@/model/time/dayKey';
import { listDay } from '@/model/time/listDay';
import { settledParse } from '@/model/time/parseClockLabel';
import { readWhen } from '@/model/time/readWhen';
import { timelineKind } from '@/model/time/timeLabels';
import { isForDay } from './daySections';
import { durationText } from './durationText';
import { DAY, rowAfter, rowAt, timelineMinutes } from './timelineMinutes';

/** How long the last row of a timeline lasts at least, in minutes. */
const LAST_ROW_MINUTES = 180;

/** How many minutes a range lasts, also past midnight; 0 for a single time. */
export function rangeLength(label: string): number {
  const { start, end } = settledParse(label) ?? {};
  return start?.time && end?.time ? (minutesOf(end.time) - minutesOf(start.time) + DAY) % DAY : 0;
}

/** The minute until which a row is the present one when none follows; `at` is when it begins. */
export const lastRowEnd = (label: string, at: number): number =>
  at + Math.max(LAST_ROW_MINUTES, rangeLength(label));

/** The present and the next row of a timeline, by index. */
export type NowNext = {
  readonly now: number | null;
  readonly next: number | null;
  /** The wait until the next row: 'in 1 hr 5 min' */
  readonly nextIn: string | null;
  readonly past: readonly boolean[];
};

/**
 * Null for a timeline without clock times. `minute` is the current minute of the timeline's day, above 1440 after
 * midnight.
 */
export function timelineNow(
  labels: readonly string[],
  minute: number,
  after?: string,
): NowNext | null {
  if (timelineKind(labels) !== 'clock') return null;
  const minutes = timelineMinutes(labels, after);
  const isTimed = minutes.map((at) => at !== null);
  if (!isTimed.includes(true)) return null;

  const nextIndex = rowAfter(minutes, minute);
  const nowIndex = rowAt(minutes, minute);
  const next = minutes[nextIndex] ?? null;
  const started = minutes[nowIndex] ?? null;
  if (started === null || (next === null && minute > lastRowEnd(labels[nowIndex] ?? '', started))) {
    const past = next === null ? isTimed : labels.map(() => false);
    return { now: null, ...upcoming(nextIndex, next, minute), past };
  }
  const past = minutes.map((at) => at !== null && at < started);
  return { now: nowIndex, ...upcoming(nextIndex, next, minute), past };
}

const upcoming = (index: number, minutes: number | null, current: number) =>
  minutes === null
    ? { next: null, nextIn: null }
    : { next: index, nextIn: untilText(minutes - current) };

/** untilText(65) // 'in 1 hr 5 min' */
export const untilText = (minutes: number): string =>
  `in ${durationText(Math.max(1, Math.round(minutes)))}`;

export type NowApplies = {
  readonly applies: boolean;
  /** When the page begins that day; its rows come after it. */
  readonly startHint?: string;
  /** Which day of the page it is, from 1. */
  readonly number?: number;
  /** It is the second and last day of the page. */
  readonly isSecond?: true;
};

/** How the rows of a page are read on one of its days. */
function readOnDay({ start, end, from }: PageDate, dayKey: DayKey): Omit<NowApplies, 'applies'> {
  const number = daysBetween(start, dayKey) + 1;
  return {
    number,
    // The rows of the following days may begin earlier.
    ...(from && number === 1 && { startHint: from }),
    ...(end === dayKey && number === 2 && { isSecond: true }),
  };
}

/** Whether a timeline of the note is one of this day. */
export function nowAppliesToday(
  block: Block,
  segmentId: string,
  page: Page | undefined,
  dayKey: DayKey,
): NowApplies {
  return {
    applies: isOnDay(block, page, segmentId, dayKey),
    ...(page?.date && readOnDay(page.date, dayKey)),
  };
}

/** Whether a segment is about this day: a timeline under "Tomorrow:" is about the next one. */
export function isOnDay(
  block: Block,
  page: Page | undefined,
  segmentId: string,
  dayKey: DayKey,
): boolean {
  if (block.pageId) {
    if (!page || !pageIsOn(page, dayKey)) return false;
    return !page.date || isForDay(block, segmentId, page.date, dayKey);
  }
  return listDay(block, segmentId, block.dayKey) === dayKey;
}

/** The subtitle of a page without a date may name one: 'Sat 14 Mar' */
const pageIsOn = ({ date, subtitle }: Page, dayKey: DayKey) =>
  date ? coversDay(date, dayKey) : readWhen(subtitle, dayKey).day === dayKey;
