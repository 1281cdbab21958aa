// Reads hours without am or pm: '7 dinner' between '6pm drinks' and '9pm dancing'.

import { anywhere } from '@/model/text/wordPattern';
import type { TimeLabelSplit } from '@/model/time/timeLabels';
import { isEarly } from '@/model/time/usualHours';
import { SPENDING_WORDS } from '@/smart/vocabulary/counting';
import { isGrocery } from './groceries';
import { afterMinute, minuteOf } from './timeOrder';

type Label = TimeLabelSplit | null;

const BARE_HOUR_RE = /^(\d{1,2})(?:[:.](\d\d))?\s+(\p{L}.*)$/u;
const ONE_TIME_RE = /^(?:[01]?\d|2[0-3])(?:[:.][0-5]\d)?\s?(?:[ap]m|[ap]\.m\.)?$/i;

const minuteOfLabel = (label: Label) =>
  label?.kind === 'clock' && ONE_TIME_RE.test(label.label)
    ? (minuteOf(label.label)?.minute ?? null)
    : null;

/** Adds the half of the day to hours without it. Returns the labels unchanged if one of them doesn't fit. */
export function fillBareHours(rows: readonly string[], labels: readonly Label[]): readonly Label[] {
  const clocks = labels.filter((label) => label?.kind === 'clock').length;
  if (clocks < 2 || clocks * 3 < rows.length * 2) return labels;

  const filled: Label[] = [];
  let last = -1;
  for (const [index, label] of labels.entries()) {
    if (label) {
      last = Math.max(last, minuteOfLabel(label) ?? last);
      filled.push(label);
      continue;
    }
    const found = readBareHour(rows[index] ?? '', last);
    const next = minuteOfLabel(labels.slice(index + 1).find((l) => l?.kind === 'clock') ?? null);
    if (!found || (next !== null && found.minute >= next)) return labels;
    last = found.minute;
    filled.push(found.label);
  }
  return filled;
}

function readBareHour(row: string, last: number): { label: TimeLabelSplit; minute: number } | null {
  const [, hour, minutes, text] = BARE_HOUR_RE.exec(row) ?? [];
  if (!hour || !text || Number(hour) < 1 || Number(hour) > 12) return null;
  const minute = afterMinute((Number(hour) % 12) * 60 + Number(minutes ?? 0), last);
  if (minute === null) return null;
  const written = `${Number(hour)}${minutes ? `:${minutes}` : ''}${minute < 720 ? 'am' : 'pm'}`;
  return { label: { kind: 'clock', label: written, text: text.trim() }, minute };
}

/** Appointments begin at 9.15 or 10.40, seldom at 9.17. */
const HOUR_ROW_RE = /^(1?\d|2[0-3])(?:[.:]([0-5][05]))?\s(\p{L}.*)$/u;
const UNIT_RE =
  /^(?:x|[km]?g|[km]?m|m?l|kilos?|lit(?:re|er)s?|miles?|h(?:ou)?rs?|min(?:ute)?s?)\b/i;
const SPENDING_RE = anywhere(SPENDING_WORDS);

/** Whether a text is a quantity, with or without its number: '4.5 km', 'miles' */
export const isMeasured = (text: string) => UNIT_RE.test(text.replace(/^[\d.,]+\s*/, ''));

/** Numbers that are further apart are prices: '4.20 shampoo', '3.10 soap'. */
const LONGEST_BREAK = 10 * 60;

/** Prices are seldom so high: only these numbers can begin a morning. */
const MORNING_HOUR = 7;
const AFTERNOON = 13 * 60;

/**
 * Writes the hours of a day as clock times, if each line begins with one and is later than the line before it. At least
 * two must have minutes. Null if the numbers may be prices or quantities, such as '2.50 latte' and '3.20 mocha'.
 *
 *     withHoursOfDay(['8.30 clinic', '10 Mr Patel', '12.15 talk', '1 lunch']) // '8:30 clinic', '10:00 Mr Patel' ...
 */
export function withHoursOfDay(lines: readonly string[]): readonly string[] | null {
  const rows = lines.map((line) => {
    const [, hour = '', minutes, text = ''] = HOUR_ROW_RE.exec(line) ?? [];
    return { hour, minutes, text };
  });
  const isTimed = rows.every(({ text }) => text !== '' && !UNIT_RE.test(text));
  const exact = rows.filter(({ minutes }) => minutes).length;
  if (rows.length < 3 || !isTimed || exact < 2 || exact * 3 < rows.length) return null;
  const bought = rows.filter(({ text }) => SPENDING_RE.test(text) || isGrocery(text)).length;
  if (bought * 3 >= rows.length * 2) return null;

  let last = -1;
  for (const { hour, minutes = '0' } of rows) {
    const minute = afterMinute(Number(hour) * 60 + Number(minutes), last);
    if (minute === null || (last >= 0 && minute - last > LONGEST_BREAK)) return null;
    last = minute;
  }
  // Prices would all have cents, so hours without minutes tell of a day.
  const isDay =
    exact < rows.length ||
    Number(rows[0]?.hour) >= MORNING_HOUR ||
    last >= AFTERNOON ||
    isEarly(rows[0]?.text ?? '');
  if (!isDay) return null;
  return rows.map(({ hour, minutes = '00', text }) => `${hour}:${minutes} ${text}`);
}

const AT_HOUR_RE = /^(\S.*?)\s+at\s+(\d{1,2})(?:[:.](\d\d))?$/i;
/** A plan of bare hours longer than this is more likely a mixture of days. */
const LONGEST_DAY = 16 * 60;

/**
 * Three or more things at bare hours, each later than the one before.
 *
 *     atBareHours(['Lunch at 12', 'coffee at 3', 'dinner at 7']) // 12:00pm, 3:00pm, 7:00pm
 */
export function atBareHours(rows: readonly string[]): TimeLabelSplit[] | null {
  if (rows.length < 3) return null;
  const labels: TimeLabelSplit[] = [];
  let first = -1;
  let last = -1;
  for (const row of rows) {
    const [, text, typed, minutes = '00'] = AT_HOUR_RE.exec(row) ?? [];
    const hour = Number(typed);
    if (!text || hour < 1 || hour > 12) return null;
    const minute = afterMinute(hour * 60 + Number(minutes), last);
    if (minute === null) return null;
    if (first < 0) first = minute;
    last = minute;
    const hour12 = Math.floor(minute / 60) % 12 || 12;
    labels.push({
      kind: 'clock',
      label: `${hour12}:${minutes}${minute < 720 ? 'am' : 'pm'}`,
      text,
    });
  }
  return last - first <= LONGEST_DAY ? labels : null;
}
