import { mapChanged } from '@/model/mapChanged';
import type { TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { neutralLabel } from '@/model/time/neutralLabel';
import { beginsDay } from './labelsOn';
import { clockTimeAt, DAY, rowMinutes, usesClock24 } from './timelineMinutes';

/** Events that take place at their time, however late the day runs. */
const FIXED_ROW_RE =
  /\b(?:sunrise|sunset|golden hour|blue hour|hard out|fixed|curfew|doors close)\b/i;

const isFixedRow = ({ label, text }: TimelineRow): boolean =>
  FIXED_ROW_RE.test(`${label} ${visibleText(text)}`);

type PushPreviewRow = {
  readonly index: number;
  readonly from: string;
  readonly to: string;
  readonly moved: boolean;
};

export type TimelinePush = {
  readonly rows: readonly TimelineRow[];
  readonly preview: readonly PushPreviewRow[];
  readonly crossesMidnight: boolean;
};

type PushedRow = {
  readonly row: TimelineRow;
  /** The label after the delay. */
  readonly label: string;
  /** The minutes of the day the label stands for. */
  readonly at: number | null;
  readonly isLate: boolean;
};

/**
 * Delays the timed rows from `firstIndex` on, up to the next day of a trip. Each label keeps its style, such as "9 AM"
 * or "09:00".
 */
export function pushTimeline(
  rows: readonly TimelineRow[],
  firstIndex: number,
  delay: number,
  after?: string,
): TimelinePush {
  const minutes = rowMinutes(rows, after);
  const on24Hours = usesClock24(rows.map((row) => row.label));
  const nextDay = rows.findIndex(({ label }, index) => index > firstIndex && beginsDay(label));
  const end = nextDay < 0 ? rows.length : nextDay;
  const pushed = rows.map((row, index): PushedRow => {
    const { label } = row;
    const at = minutes[index] ?? null;
    const isLater = index >= firstIndex && index < end;
    const stays = delay === 0 || !isLater || at === null || isFixedRow(row);
    if (stays) return { row, label, at, isLate: false };
    return { row, label: shiftLabel(label, at, delay, on24Hours), at: at + delay, isLate: true };
  });
  const written = writeUnambiguously(pushed, after);
  return {
    rows: written.map(({ row, label }) => (label === row.label ? row : { ...row, label })),
    preview: written.map(({ row, label, isLate }, index) => {
      const to = isLate ? label : row.label;
      return { index, from: row.label, to, moved: to !== row.label };
    }),
    // Only if the delay itself crosses midnight, not if the timeline already did.
    crossesMidnight:
      minutes.every((at) => (at ?? 0) < DAY) && written.some(({ at }) => (at ?? 0) >= DAY),
  };
}

/** Undoes a push: restores each label, unless the user has changed it since. */
export function takeBackPush(
  rows: readonly TimelineRow[],
  before: readonly TimelineRow[],
  pushed: readonly TimelineRow[],
): readonly TimelineRow[] {
  const changes = new Map(pushed.map((row, index) => [row.id, { to: row, from: before[index] }]));
  return mapChanged(rows, (row) => {
    const { from, to } = changes.get(row.id) ?? {};
    if (!from || !to || from.label === to.label || row.label !== to.label) return row;
    return { ...row, label: from.label };
  });
}

/**
 * Writes a label on the 24-hour clock if it would be misread otherwise: after a delay of four hours, a lone "9:30"
 * must not become 1:30 in the morning. One such label can change how the others are read, so this repeats until all
 * are right.
 */
function writeUnambiguously(rows: readonly PushedRow[], after?: string): readonly PushedRow[] {
  const read = rowMinutes(rows, after);
  const settled = rows.map((row, index) => {
    const readAt = read[index] ?? null;
    if (row.at === null || readAt === null || (row.at - readAt) % DAY === 0) return row;
    const label = neutralLabel(row.label, 0, '12', clockTimeAt(row.at));
    return label === row.label ? row : { ...row, label };
  });
  const isSettled = settled.every((row, index) => row === rows[index]);
  return isSettled ? rows : writeUnambiguously(settled, after);
}

const RANGE_RE = /^(.+?)(\s?[-–—]\s?)(.+)$/;

/** shiftLabel('7-9pm', 1140, 30, false) // '7:30-9:30pm' */
function shiftLabel(label: string, minutes: number, delay: number, on24Hours: boolean): string {
  const [, start = '', dash = '', end = ''] = RANGE_RE.exec(label) ?? [];
  if (!/\d/.test(start) || !/\d/.test(end)) return shiftTime(label, delay, on24Hours, minutes);
  return shiftTime(start, delay, on24Hours, minutes) + dash + shiftTime(end, delay, on24Hours);
}

const TIME_RE = /^(\d{1,2})(?:([.:])(\d{2}))?(\s?)([ap]m|[ap]\.m\.)?$/i;

/**
 * Delays one time, and keeps its style. `minutes` is the time of day that it stands for; without it the
 * digits are taken as written. Text that is no time comes back as it is.
 *
 *     shiftTime('9 AM', 180, false) // '12 PM'
 */
function shiftTime(text: string, delay: number, on24Hours: boolean, minutes?: number): string {
  const found = TIME_RE.exec(text.trim());
  if (!found) return text;
  const [, hour = '', separator, minute, space, half] = found;
  const written = half
    ? ((Number(hour) % 12) + (/^p/i.test(half) ? 12 : 0)) * 60
    : Number(hour) * 60;
  const shifted = clockTimeAt((minutes ?? written + Number(minute ?? 0)) + delay);
  const { hours } = shifted;
  const rest = String(shifted.minutes).padStart(2, '0');

  if (!half && (on24Hours || isClock24(hour, minute))) {
    return `${String(hours).padStart(hour.length, '0')}${separator ?? ':'}${rest}`;
  }
  const showsMinutes = minute !== undefined || rest !== '00';
  const time = `${hours % 12 || 12}${showsMinutes ? (separator ?? ':') + rest : ''}`;
  return half ? time + space + halfLike(half, hours) : time;
}

/** Labels on the 24-hour clock have two digits for the hour, so 12:30 becomes 13:00 and not 1:00. */
const isClock24 = (hour: string, minute: string | undefined) =>
  Number(hour) > 12 ||
  Number(hour) === 0 ||
  hour.startsWith('0') ||
  (hour.length === 2 && !!minute);

/** halfLike('P.M.', 9) // 'A.M.' */
function halfLike(written: string, hours: number): string {
  const letter = hours < 12 ? 'a' : 'p';
  const half = written.includes('.') ? `${letter}.m.` : `${letter}m`;
  return written === written.toUpperCase() ? half.toUpperCase() : half;
}
