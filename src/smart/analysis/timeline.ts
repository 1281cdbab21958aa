import { wholly, wordPattern } from '@/model/text/wordPattern';
import { WEEKDAYS } from '@/model/time/dayWords';
import { findTimes } from '@/model/time/foundTimes';
import {
  DAY_RANGE,
  splitTimeLabel,
  type TimeLabelSplit,
  tidyClockLabel,
} from '@/model/time/timeLabels';
import { HAPPENINGS } from '@/smart/vocabulary/prose';
import { CHECK_IN, EVENT_PHRASES } from '@/smart/vocabulary/tasks';
import { areMoments } from './appointments';
import { atBareHours, fillBareHours, isMeasured, withHoursOfDay } from './bareHours';
import { IMPERATIVE_RE } from './listKind';
import { isTold } from './log';
import { isMarked } from './markedLines';
import { type RowsProposal, rows, type SegmentProposal } from './proposal';
import { splitOutsideAsides } from './splitSeries';
import {
  END_PUNCT_RE,
  hasSentenceBreak,
  linesOf,
  PAST_OPENER_RE,
  stripEndPunct,
  words,
} from './textShape';
import { inTimeOrder } from './timeOrder';
import {
  endsWithDate,
  holdsDate,
  holdsTime,
  isOnlyWhen,
  mayHoldTimeLabel,
  startsWithShortDay,
  startsWithTime,
} from './whenPhrases';

type Label = TimeLabelSplit | null;

/**
 * What happens when: lines that begin or end with a time, or such a series on one line.
 *
 *     timeline('Dinner at 7pm, drinks at 9pm', lines) // 7:00 PM Dinner, 9:00 PM drinks
 */
export function timeline(text: string, lines: readonly string[]): RowsProposal | null {
  const isSeries = lines.length === 1;
  // '[x] pills 8am' is something to tick.
  if (!isSeries && lines.slice(1).every(isMarked)) return null;
  if (isSeries && (!mayHoldTimeLabel(text) || hasSentenceBreak(text))) return null;
  const below = isSeries && text.includes(':') ? labelledSeries(text) : null;
  if (below) return below;
  const hasHeading = !isSeries && !weekRows(lines) && !withHoursOfDay(lines);
  const intro = hasHeading ? headingOf(lines) : null;
  const typed = isSeries ? cutSeries(text) : intro ? lines.slice(1) : lines;
  if (typed.length < 2 || typed.length > 60 || areMoments(typed)) return null;

  if (isSeries) return planOf(labelSeries(typed), null, isPartOfSentence);
  return planOf(weekRows(typed) ?? labelLines(typed, intro), intro);
}

/** Only a series that begins with a time or a day is read on: '2 kg potatoes' are none. */
const LABELLED_RE =
  /^([^:\d\n]{2,48}):\s+((?:\d{1,2}(?::\d\d|\s?[ap]\.?m)|noon|mid|mon|tue|wed|thu|fri|sat|sun).*)$/i;

const ANY_LABELLED_RE = /^([^:\n]{2,48}):\s+(\S.*)$/;

/** 'Saturday: 9am market, 2pm museum', 'Sat: football 9am, lunch 1pm' */
function labelledSeries(text: string): RowsProposal | null {
  const day = ANY_LABELLED_RE.exec(text);
  const found = isOnlyWhen(day?.[1] ?? '') ? day : LABELLED_RE.exec(text);
  const [, label = '', rest = ''] = found ?? [];
  const plan = label && words(label) <= 6 ? timeline(rest, [rest]) : null;
  return plan && { ...plan, intro: `${label.trim()}:` };
}

/** A timeline below a heading, where one row is enough. */
export const timelineBelow = (heading: string, lines: readonly string[]) =>
  lines.length <= 60 ? planOf(labelLines(lines, heading), heading) : null;

const BLANK_LINE_RE = /\n\s*\n/;

/**
 * A plan with times in order, and other text below a blank line, which stays text.
 *
 *     planAbove('18:00 Doors\n19:15 Dinner\n\nBring the red folder') // a timeline and a text
 */
export function planAbove(text: string): readonly [RowsProposal, SegmentProposal] | null {
  const blocks = text.split(BLANK_LINE_RE);
  const start = blocks.findIndex(beginsWithRow);
  const end = blocks.findIndex((block, index) => index > start && !beginsWithRow(block));
  const rest = blocks.slice(end);
  if (start < 0 || end < 0 || rest.some((block) => linesOf(block).some(startsWithTime)))
    return null;
  const lines = blocks.slice(0, end).flatMap(linesOf);
  const plan = lines.length > 1 ? timeline(lines.join('\n'), lines) : null;
  const isInOrder =
    plan?.kind === 'timeline' && startInOrder(plan.items.map(({ label = '' }) => ({ label })));
  return isInOrder ? [plan, { kind: 'text', items: [], intro: rest.join('\n\n') }] : null;
}

/** Below a heading, the first row is in the second line. */
const beginsWithRow = (block: string) =>
  linesOf(block)
    .slice(0, 2)
    .some((line) => startsWithTime(line) || textAtTime(line) !== null);

function planOf(
  typed: readonly Label[],
  intro: string | null,
  hidesMore: (text: string) => boolean = hidesRow,
): RowsProposal | null {
  const labels = isRecording(typed) ? typed : typed.map(asTimeOfDay);
  if (!isPlan(labels) || labels.some((row) => hidesMore(row.text) || isOtherDay(row))) return null;
  const items = labels.map(({ kind, label, text }) => ({
    label: kind === 'clock' ? tidyClockLabel(label) : label,
    text: stripEndPunct(text),
  }));
  const isLog = labels[0]?.kind === 'clock' && isTold(items, intro);
  return rows(isLog ? 'log' : 'timeline', items, intro);
}

/** 'Parents evening tomorrow' at 6pm isn't a row of today's plan. Only beside its time, 'sat' is a day. */
const isOtherDay = ({ kind, text, label }: TimeLabelSplit) =>
  kind === 'clock' && !/\bto(?:day|night)$/i.test(text) && endsWithDate(text, ` ${label}`);

const VERB_ALONE_RE = wholly(HAPPENINGS);

/** On one line, 'starts at 3pm and ends at 5pm' or 'took two at 8am' is a sentence, not a plan. */
const isPartOfSentence = (text: string) =>
  holdsTime(text) || VERB_ALONE_RE.test(text) || PAST_OPENER_RE.test(text);

const NEXT_ROW_RE = /(?:[,;/&+]|\b(?:and|then))\s*(?:at\s+)?$/i;

/** Another row on the same line: 'meds, 2pm meds'. In 'flight, lands 11am' the time is a detail. */
const hidesRow = (text: string) =>
  findTimes(text).some(({ start }) => NEXT_ROW_RE.test(text.slice(0, start)));

/** The first line if it is a heading and not a row: 'Friday night'. */
function headingOf(lines: readonly string[]): string | null {
  const [first = '', ...rest] = lines;
  if (rest.length < 2 || words(first) > 6 || END_PUNCT_RE.test(first) || textAtTime(first)) {
    return null;
  }
  const label = splitTimeLabel(first);
  if (!label) return DOTTED_ROW_RE.test(first) ? null : first;
  // 'Friday night' also looks like a row for Friday. Above rows with clock times it is the heading.
  const isPhrase = first.slice(label.label.length).trim() === label.text;
  const isDay = label.kind === 'day' && isPhrase;
  return isDay && rest.every((line) => startsWithTime(line) || textAtTime(line)) ? first : null;
}

const AND_RE = /\s(?:and|&)\s/gi;

/** Splits a line at commas, and at an 'and' between two things with times. */
const cutSeries = (text: string) =>
  splitOutsideAsides(stripEndPunct(text), /[,;]/)
    .flatMap(cutAtAnd)
    .map((piece) => piece.trim().replace(CONNECTIVE_RE, ''))
    .filter((piece) => piece !== '');

const CONNECTIVE_RE = /^(?:and\s+then|and|then|&)\s+/i;
const ENDS_AT_HOUR_RE = /\bat\s\d{1,2}(?:[:.]\d\d)?$/i;

function cutAtAnd(piece: string): string[] {
  const pieces: string[] = [];
  let start = 0;
  for (const joint of piece.matchAll(AND_RE)) {
    const before = piece.slice(start, joint.index).trim();
    const after = piece.slice(joint.index + joint[0].length).trim();
    const isBetween =
      textAtTime(before) !== null ||
      ENDS_AT_HOUR_RE.test(before) ||
      startsWithTime(after) ||
      splitTimeLabel(after) !== null;
    if (!isBetween) continue;
    pieces.push(before);
    start = joint.index + joint[0].length;
  }
  return [...pieces, piece.slice(start)];
}

function labelSeries(pieces: readonly string[]): readonly Label[] {
  const labels = pieces.map(splitTimeLabel);
  return labels.every((label) => label !== null)
    ? labels
    : (atTimes(pieces) ?? atBareHours(pieces) ?? labels);
}

function labelLines(typed: readonly string[], heading: string | null): readonly Label[] {
  // Below 'Mon', a checklist with these hours reminds of them on Monday.
  const planned = holdsDate(heading ?? '') ? null : withHoursOfDay(typed);
  const isDotted = beginWithDottedTimes(typed, heading);
  const lines = planned ?? (isDotted ? typed.map(withColonAtStart) : typed);
  const labels = lines.map(splitTimeLabel);
  return labels.every((label) => label === null)
    ? (atTimes(lines) ?? labels)
    : fillBareHours(lines, labels);
}

/** '7.30 breakfast' */
const DOTTED_ROW_RE = /^(\d\d?)\.([0-5]\d\s\p{L})/u;

/** withColonAtStart('7.30 breakfast') // '7:30 breakfast' */
export const withColonAtStart = (line: string) => line.replace(DOTTED_ROW_RE, '$1:$2');

/**
 * Whether numbers such as 7.30 at the start of lines are times and no prices. They must be in order, and there must be
 * a clear time such as '8.15am' among them, or a day above.
 */
export function beginWithDottedTimes(lines: readonly string[], heading: string | null): boolean {
  if (!lines.some((line) => DOTTED_ROW_RE.test(line))) return false;
  const labels = lines.map((line) => splitTimeLabel(withColonAtStart(line)));
  return (
    (lines.some(startsWithTime) || holdsDate(heading ?? '')) &&
    startInOrder(labels.filter((label) => label !== null))
  );
}

const DAY_ROW_RE = new RegExp(
  `^(${DAY_RANGE}(?!\\w)|[a-z]+)\\.?(?:\\s*[-–—:|·]\\s*|\\s+)(\\S.*)$`,
  'i',
);

/** If each line begins with another day, the days need no colon: 'Mon tacos', 'Tue pasta'. */
function weekRows(lines: readonly string[]): readonly Label[] | null {
  if (lines.length < 2 || !lines.every(startsWithShortDay)) return null;
  const days = new Set(lines.map((line) => line.slice(0, 3).toLowerCase()));
  if (days.size < lines.length) return null;
  const rows = lines.map((line) => splitTimeLabel(line) ?? dayRow(line));
  // In 'Fri 10 km', the number isn't a date.
  const areDates =
    rows.every((row) => row && /\d/.test(row.label) && !isMeasured(row.text)) &&
    areOfOneMonth(lines);
  if (areDates) return rows;
  // Two lines are too few to tell 'Sat gym' from something to do.
  return lines.length > 2 || lines.every(splitTimeLabel) ? lines.map(dayRow) : null;
}

/** Whether the numbers go up with the days, as in 'Mon 4', 'Wed 6'. In 'Mon 5 miles', 'Wed 8 miles' they don't. */
function areOfOneMonth(lines: readonly string[]): boolean {
  const dates = lines.map((line) => {
    const [, name = '', date] = /^([a-z]+)\D*(\d+)/i.exec(line) ?? [];
    return { weekday: WEEKDAYS.get(name.toLowerCase()) ?? 0, date: Number(date) };
  });
  return dates.every(({ weekday, date }, index) => {
    const last = dates[index - 1];
    const isNextMonth = !last || date < last.date;
    return isNextMonth || (date - last.date - (weekday - last.weekday)) % 7 === 0;
  });
}

/** dayRow('Mon tacos') // 'Mon' and 'tacos' */
export function dayRow(line: string): Label {
  const [, label, text] = DAY_ROW_RE.exec(line) ?? [];
  return label && text ? { kind: 'day', label, text } : null;
}

/** Without am or pm, a time needs its 'at': 'Dinner at 19:30', but '5k 22:10' is a result. */
const TIME_AT_END_RE =
  /(\d{1,2}(?:[:.]\d\d)?\s?[ap]m|\b(?:12\s)?(?:noon|midday|midnight))$|\bat\s((?:[01]?\d|2[0-3]):[0-5]\d)$/i;
/** With these words before a time, it isn't just a start: 'Be home by 5pm'. */
const OPEN_END_RE =
  /(?:^|\s)(?:by|from|until|till|to|before|after|around|about|between|since|[-–—])$/i;

/** textAtTime('Dinner at 7pm') // '7pm' and 'Dinner' */
function textAtTime(row: string): TimeLabelSplit | null {
  const [, marked, open] = TIME_AT_END_RE.exec(row) ?? [];
  const time = marked ?? open;
  if (!time) return null;
  const before = row.slice(0, -time.length);
  const text = before.replace(/(?:\sat\s+|@\s?)$/i, '').trim();
  return /[\s@]$/.test(before) && text !== '' ? { kind: 'clock', label: time, text } : null;
}

function atTimes(typed: readonly string[]): TimeLabelSplit[] | null {
  const labels = typed.map(textAtTime);
  const isInOrder =
    labels.every((label) => label !== null && !OPEN_END_RE.test(label.text)) &&
    startInOrder(labels.filter((label) => label !== null));
  return isInOrder ? labels.filter((label) => label !== null) : null;
}

const CLOCK_LIKE_RE = /^\d\d:\d\d$/;
const CONTINUED_RE = /^(?:to|and|or|then)\b/i;
const TOLD_RE =
  /^(?:(?:i|we|you|he|she|they|it)\b|(?:is|was|were|are|will|has|had|isn['’]t|wasn['’]t|won['’]t)(?!\w))/i;
const EVENT_RE = wordPattern`^(?:${EVENT_PHRASES}|${CHECK_IN}(?!\s+with\b))`;

/** Whether all labels may be positions in a recording: '00:00', '01:30', '1:02:15' */
const isRecording = (labels: readonly Label[]) =>
  labels.some((row) => row?.kind === 'timecode') &&
  labels.every((row) => row?.kind === 'timecode' || CLOCK_LIKE_RE.test(row?.label ?? ''));

/** Beside '14:30-16:00', a 00:30 is half past midnight. */
const asTimeOfDay = (row: Label): Label =>
  row?.kind === 'timecode' && CLOCK_LIKE_RE.test(row.label) ? { ...row, kind: 'clock' } : row;

/** Whether all rows have the same kind of label and are plans, not a log. */
function isPlan(labels: readonly Label[]): labels is readonly TimeLabelSplit[] {
  const all = labels.filter((label) => label !== null);
  if (all.length < labels.length) return false;
  const isOfRecording = isRecording(labels);
  if (!isOfRecording && all.some(({ kind }) => kind !== all[0]?.kind)) return false;
  if (all.some(({ text }) => words(text) > 14 || CONTINUED_RE.test(text) || TOLD_RE.test(text)))
    return false;
  // Tasks with times out of order become a checklist, not a timeline.
  const isOrdered = isOfRecording || (all[0]?.kind === 'clock' && startInOrder(all));
  return isOrdered || !all.some(({ text }) => IMPERATIVE_RE.test(text) && !EVENT_RE.test(text));
}

const startInOrder = (labels: readonly Pick<TimeLabelSplit, 'label'>[]) =>
  inTimeOrder(
    labels.map(({ label }) => {
      const start = label.split(/[-–—]/, 1)[0]?.trim() ?? '';
      return start.replace(/^.*(?:noon|midday)$/i, '12:00').replace(/^.*midnight$/i, '24:00');
    }),
  );
