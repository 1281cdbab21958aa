import { newId } from '@/model/newId';
import type { LogRow, SumRow, TallyRow, TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { parseAmount } from '@/model/text/money';
import { atEnd } from '@/model/text/wordPattern';
import { addDays } from '@/model/time/dayKey';
import { formatWeekday } from '@/model/time/formatDay';
import { parseClockLabel } from '@/model/time/parseClockLabel';
import { findWhen } from '@/model/time/readWhen';
import { splitTimeLabel, type TimeLabelSplit } from '@/model/time/timeLabels';
import { isMeasured } from './analysis/bareHours';
import { spentRow } from './analysis/sum';
import { tallyRow } from './analysis/tally';
import { words } from './analysis/textShape';
import { dayRow, timeline, withColonAtStart } from './analysis/timeline';
import { isOnlyWhen, startsWithShortDay } from './analysis/whenPhrases';

export type ColumnRow = TimelineRow | LogRow | TallyRow | SumRow;

/**
 * Splits a row into its columns after the user has left it: in a sum, people also type 'gelato 6,40' into the text. A
 * filled column stays. Returns the same row if nothing changes.
 *
 * A log writes the current time into each new row. `isStamped` means that the user hasn't changed it, so a typed time
 * may replace it.
 *
 *     settleTypedRow({ id, text: 'gelato 6,40', amount: '' }) // { id, text: 'gelato', amount: '6,40' }
 */
export function settleTypedRow<R extends ColumnRow>(row: R, isStamped = false): R {
  const placed = placedIn(row, isStamped);
  return placed ? { ...row, ...placed } : row;
}

/**
 * Splits a row that was typed into the time of a timeline, as if all its rows had been typed at once: '3 school' below
 * '13:00 lunch' is at three o'clock, and 'Thu 10-6' below 'Wed 9-5' a day with its hours.
 */
export function settleTimelineRow(rows: readonly TimelineRow[], row: TimelineRow): TimelineRow {
  // The last six: a week may begin again, and long plans stay fast.
  const before = rows.slice(0, rows.indexOf(row)).slice(-6);
  const above = before.filter(({ label, text }) => label && text);
  const isWhen = isOnlyWhen(row.label) && !above.some(({ text }) => RANGE_RE.test(text));
  const isHour = !NO_HOUR_RE.test(row.label) && !isMeasured(row.label);
  if (above.length === 0 || row.text.trim() || isWhen || !isHour) {
    return settleTypedRow(row);
  }
  const lines = [...above.map(({ label, text }) => `${label} ${visibleText(text)}`), row.label];
  const found = timeline(lines.join('\n'), lines);
  const { label = '', text = '' } = found?.items.at(-1) ?? {};
  const isSplit = found?.items.length === lines.length && text !== '' && !tellsWhen(text);
  return isSplit ? { ...row, label, text } : settleTypedRow(row);
}

/** '2 pills' isn't at two o'clock, and '14 Uhr' is a time by itself. */
const NO_HOUR_RE = /^(?:\d+\s\p{L}+s|[\d.:]+\sUhr)(?!\p{L})/iu;

function placedIn(
  row: ColumnRow,
  isStamped: boolean,
): Partial<SumRow & TallyRow & TimelineRow & LogRow> | null {
  if ('amount' in row) return spent(row);
  if ('count' in row) return row.count === 0 ? tallyRow(row.text.trim()) : null;
  const isTimeline = 'label' in row;
  const timed = whenAndWhat(isTimeline ? row.label : isStamped ? '' : row.time, row.text);
  if (!timed) return null;
  const { time, text } = timed;
  return isTimeline ? { label: time, text } : { time, text };
}

function spent({ text, amount }: SumRow): Pick<SumRow, 'text' | 'amount'> | null {
  if (parseAmount(amount)) return null;
  if (amount.trim() === '')
    return parseAmount(text) ? { text: '', amount: text.trim() } : spentRow(text.trim());
  if (text.trim() !== '') return null;
  return (
    spentRow(amount.trim()) ?? (/\d/.test(amount) ? null : { text: amount.trim(), amount: '' })
  );
}

const JOINED_RE = /^([^\p{L}]*\d[^\p{L}]*)?(\p{L}{2}.*\d.*)$/u;
/** In 'max 20' and '3 for 10', the words belong to the amount. */
const OF_AMOUNT_RE = /^(?:max|min|under|over|up to|each|je|and|for|half|now|paid|was)\.?$/i;

/**
 * Splits 'Dinner 32.50' or '£4Dinner 32.50', typed as the amount of the bus: Return had led there, and the user went on
 * with the next row. That row keeps the id, because its field has the caret.
 */
export function splitJoinedRow(row: SumRow): readonly [SumRow, SumRow] | null {
  const [, amount = '', typed = ''] = JOINED_RE.exec(row.amount) ?? [];
  if (!row.text.trim() || parseAmount(row.amount) || (amount && !parseAmount(amount))) return null;
  const next = spentRow(typed.trim());
  if (!next || NEARLY_RE.test(next.text) || OF_AMOUNT_RE.test(next.text)) return null;
  return [
    { ...row, id: newId(), amount: amount.trim() },
    { ...row, ...next },
  ];
}

type TimeAndText = { readonly time: string; readonly text: string };

/** Splits a time from its text if both are in one column and the other one is empty. */
function whenAndWhat(time: string, text: string): TimeAndText | null {
  const [typed, other] = time.trim() ? [time.trim(), text] : [text.trim(), time];
  if (other.trim() !== '') return null;
  if (parseClockLabel(typed)) return time.trim() === '' ? { time: typed, text: '' } : null;
  const [, foreign, then] = FOREIGN_TIME_RE.exec(time.trim()) ?? [];
  if (foreign && then) return { time: foreign, text: then };
  // In these rows, the number in '9.30 gym' is a time.
  const split = RANGE_RE.test(typed) ? null : splitTimeLabel(withColonAtStart(typed));
  // 'Monday evening' is one label, 'Mon: gym' is a label and a text.
  const isSplit =
    split && (split.kind !== 'day' || DAY_SIGN_RE.test(typed.slice(split.label.length)));
  if (isSplit) return { time: split.label, text: split.text };
  return time.trim() === '' ? null : wholeRow(typed, split);
}

/**
 * Splits a row that was typed into its column for the time. That is common, since Return moves the caret there. `day` is
 * what `splitTimeLabel` has found at its start, a day or nothing.
 */
function wholeRow(typed: string, day: TimeLabelSplit | null): TimeAndText | null {
  const isDay = day !== null || startsWithShortDay(typed);
  const row = day && !isMeasured(day.text) ? day : isDay ? dayRow(typed) : null;
  if (row && (isMeasured(row.text) || !couldBeTime(row.text))) {
    return { time: row.label, text: row.text };
  }
  const [, what, at] = TIME_AT_END_RE.exec(typed) ?? [];
  if (what && at && !couldBeTime(what) && !NEARLY_RE.test(what)) return { time: at, text: what };
  const [, event, hour] = AT_HOUR_RE.exec(typed) ?? [];
  if (event && hour && !couldBeTime(event)) return { time: `${hour}:00`, text: event };
  return couldBeTime(typed) ? null : { time: '', text: typed };
}

/** 'Dinner at 6' */
const AT_HOUR_RE = /^(.+?) at (1?\d|2[0-3])$/i;

/** 'Museum 14:00', 'Museum at 14:00', 'Bus 2.10pm' */
const TIME_AT_END_RE =
  /^(.+?)(?: at|,| um| à)? (\d\d?:[0-5]\d|\d\d?(?:[.:][0-5]\d)?\s?(?:[ap]m|[ap]\.m\.|Uhr)|\d\d?h(?:[0-5]\d)?)$/i;
/** '17 Uhr Einkaufen', '17h30 judo' */
const FOREIGN_TIME_RE = /^(\d\d?(?:[.:][0-5]\d)?\sUhr|\d\d?h(?:[0-5]\d)?)\s(\p{L}.*)$/iu;
/** 'about 14:00' is one label. */
const NEARLY_RE = /^(?:about|around|approx|circa|ca|from|at|by|ab|bis|gegen|nach|um|vor)\.?$/i;

const WHEN_END = atEnd(`
  noon, midday, midnight, morning, afternoon, evening, night, dawn, dusk, sunrise, sunset,
  early, late, later, soon, before, after, until, till, tba, tbc, tbd
`);
const WHEN_START_RE = /^(?:after|before|till|until)\b/i;
/** 'after lunch' and 'early evening', but not 'Evening film' */
const tellsWhen = (text: string) => WHEN_START_RE.test(text) || WHEN_END.test(text);

/** Whether a label is about a time or an order: 'Monday evening', 'after lunch', 'Act 2'. */
function couldBeTime(label: string): boolean {
  if (parseClockLabel(label) || isOnlyWhen(label)) return true;
  const isShort = words(label) <= 3 && !(COUNTED_RE.test(label) && !isMeasured(label));
  return isShort && (/\d/.test(label) || tellsWhen(label) || namesDay(label));
}

/** '3 pictures', but not '20 Uhr' */
const COUNTED_RE = /^\d+\s+(?!Uhr\b)\p{L}/u;

/** Whether a label names a day, in English or in the phone's language. */
const namesDay = (label: string) =>
  findWhen(label).days.length > 0 ||
  A_WEEK.some((day) => label.toLowerCase().startsWith(formatWeekday(day).toLowerCase()));

const A_WEEK = Array.from({ length: 7 }, (_, index) => addDays('2024-01-01', index));

/** '9:00 - 10:30' and '9-5' are ranges: the text after the dash isn't what happens. */
const RANGE_RE = /^[\d:.]+\s?(?:[ap]m)?\s?[-–—]\s?[\d:.]+\s?(?:[ap]m)?$/i;
/** In copied plans, spaces align what happens. */
const DAY_SIGN_RE = /^(?:\s*[-–—:|·]|\s{2}|\t)/;
