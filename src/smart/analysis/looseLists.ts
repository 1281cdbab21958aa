// Finds lists without a label, marks or verbs, by the shape of their lines.

import { CODE_RE, LINK_RE } from '@/model/text/inlineLinks';
import { readMark } from '@/model/text/listMarks';
import { phoneSpeaks } from '@/model/text/phoneLocale';
import { wordPattern } from '@/model/text/wordPattern';
import { MONTH_NAME } from '@/model/time/dayWords';
import { splitTimeLabel } from '@/model/time/timeLabels';
import { FACT_LABELS } from '@/smart/vocabulary/listLabels';
import { isDish, isGrocery } from './groceries';
import { isLetter } from './keepOut';
import { endsWithNumber, tellOfPast } from './labelledLines';
import { IMPERATIVE_RE, introLine, isSentence, mostAreTasks } from './listKind';
import { isReading } from './log';
import { isMarked } from './markedLines';
import { list, type RowsProposal, rows } from './proposal';
import { splitSeries } from './splitSeries';
import {
  CLAUSE_WORD_RE,
  END_PUNCT_RE,
  isOneLine,
  PAST_OPENER_RE,
  withoutRemarks,
  words,
} from './textShape';
import { isVerse, isVerseLine } from './verse';
import {
  holdsDate,
  holdsTime,
  isOnlyWhen,
  startsWithShortDay,
  startsWithTime,
} from './whenPhrases';

const STATE_RE = /\b(?:was|were|is|are|isn['’]t|wasn['’]t)\b/i;

const BARE_TIME_RE = /^\d{1,2}:\d\d$/;

/**
 * A checklist of tasks with times that aren't in order, and so are no timeline.
 *
 *     timedItems('3pm call the bank, 9am pick up the parcel', lines) // a checklist of both
 */
export function timedItems(text: string, lines: readonly string[]): RowsProposal | null {
  if (!holdsTime(text)) return null;
  if (lines.length === 1 && text.includes(':') && !/\d:\d/.test(text)) return null;
  const all = lines.length > 1 ? lines : splitSeries(text);
  if (!all) return null;
  const [first = '', ...rest] = all;
  const isHeaded = lines.length >= 3 && introLine(first) && !startsWithTime(first);
  const items = isHeaded ? rest : all;
  if (items.some((item) => isTimedReading(item) || BARE_TIME_RE.test(item))) return null;
  const timed = items.filter(startsWithTime).length;
  const isList =
    timed >= 2 &&
    timed * 2 > items.length &&
    !PAST_OPENER_RE.test(first) &&
    items.every((item) => words(item) <= 10 && !STATE_RE.test(item) && !item.endsWith(':'));
  return isList ? list('checklist', items, isHeaded ? first : null) : null;
}

const SPACED_SIGN_RE = /\s[/|+]\s/;

/** spacedSeries('eggs / milk / bread') // a checklist of three */
export function spacedSeries(text: string): RowsProposal | null {
  if (!isOneLine(text) || !SPACED_SIGN_RE.test(text)) return null;
  const items = splitSeries(text);
  const isList =
    items &&
    items.length >= 3 &&
    items.every((item) => words(item) <= 5 && /\p{L}/u.test(item) && !CLAUSE_WORD_RE.test(item));
  return isList ? list('checklist', items) : null;
}

/** Things to buy, with nothing but commas between them: 'Milk, eggs, bread'. */
export function onlyGroceries(text: string): RowsProposal | null {
  const items = isOneLine(text) ? text.split(',').map((item) => item.trim()) : [];
  return items.length >= 3 && items.every(isGrocery) ? list('checklist', items) : null;
}

const isBox = (line = '') => readMark(line)?.kind === 'checklist';

/**
 * Things of which only some have a box.
 *
 *     partlyBoxed(['[x] milk', 'bread']) // a checklist: milk ticked, bread open
 */
export function partlyBoxed(lines: readonly string[]): RowsProposal | null {
  const [first = '', ...rest] = lines;
  const isHeaded = !isBox(first) && isBox(rest[0]) && introLine(first);
  const typed = isHeaded ? rest : lines;
  if (!isBox(typed[0]) || typed.length < 2) return null;
  if (!typed.every((line) => isMarked(line) || isPlain(line))) return null;
  const items = typed.map((line) => {
    const { text, done = false } = readMark(line) ?? { text: line, done: false };
    return { text, done };
  });
  return rows('checklist', items, isHeaded ? first : null);
}

const DAY = '\\d{1,2}(?:st|nd|rd|th)?';
const TRAILING_DATE_RE = new RegExp(
  `\\b(?:${DAY}\\s+${MONTH_NAME}|${MONTH_NAME}\\s+${DAY})\\.?$`,
  'i',
);

/**
 * Times that `plainLines` replaces with a word before it tests a line. Otherwise 'dinner 7:30pm' would seem to have a
 * label, and '11.3. 15:00' to be a phone number.
 */
const CLOCK_TIME_RE = /\b\d\d?:[0-5]\d(?!\d)/g;

/**
 * Whether a line with a time may become an item, which rings. 'Yoga morgen 19:00' stays text: only English days are
 * read, so that it would ring today.
 */
const mayRing = (line: string) =>
  holdsTime(line) && (phoneSpeaks('en') || holdsDate(line) || /\d\s?[ap]m\b/i.test(line));

/** A row of a table: 'City\tNights', 'City | Nights', '|---|---|' */
const CELLS_RE = /\t|\s\|\s|^\|.*\|$/;

/** Whether the lines are from a table, which must stay text: a list would lose its columns. */
export const areCells = (lines: readonly string[]): boolean =>
  lines.filter((line) => CELLS_RE.test(line)).length > 1;

/** Short lines: a checklist, unless they read like prose, figures, facts or dates. */
export function plainLines(text: string, lines: readonly string[]): RowsProposal | null {
  if (lines.length < 3 || lines.length > 40) return null;
  const [first = '', ...rest] = lines;
  const areTasks = mostAreTasks(lines);
  const isLine = (line: string) =>
    isPlain(line) ||
    (areTasks && isLongTask(line)) ||
    ((areTasks || mayRing(line)) && isPlain(line.replace(CLOCK_TIME_RE, 'noon')));
  // 'Call mum!!' is a task, 'Baby kicked!!' begins a story.
  const isTask = IMPERATIVE_RE.test(first) || holdsTime(first);
  const things = isTask ? withoutRemarks(lines) : [first, ...withoutRemarks(rest)];
  if (rest.every(endsWithFigure) || rest.every(holdsPrice) || !things.every(isLine)) return null;
  if (rest.every((line) => TRAILING_DATE_RE.test(line)) && !areTasks) return null;
  if (rest.some((line) => ASKED_RE.test(line))) return null;
  if (isVerse(lines) || isRefrain(lines) || isLetter(lines) || isDiary(lines)) return null;
  // 'Fri 10 July' above 'Pack', but not above 'Sat 11 July'
  const isBelowDay = isOnlyWhen(first) && !rest.some(isOnlyWhen);
  const isHeaded =
    hasOwnHeading(text) || isDish(first, rest) || standsApart(first, rest) || isBelowDay;
  // Lines such as 'der Hund - dog' pair two things, so they become bullets and no tasks. 'Tue - towels' is a task.
  const arePairs = rest.every((line) => holdsDash(line) && !startsWithShortDay(line));
  const kind = arePairs && !areTasks ? 'bullets' : 'checklist';
  if (!isHeaded) return list(kind, lines);
  const [second = '', ...others] = rest;
  return SERVINGS_RE.test(second) && others.length >= 2
    ? list('checklist', others, `${first}\n${second}`)
    : list(kind, rest, first);
}

/** 'Who’s there?', but not 'eggs?' */
const ASKED_RE = /^(?:how|what|when|where|which|who|why)\b.*\?$/i;

/** 'Wall 3.45m' */
const endsWithFigure = (line: string) => endsWithNumber(line) || /\d[.,]\d+\s?m$/.test(line);

/** 'petrol 42.50 Priya' */
const holdsPrice = (line: string) => /\s[$€£]?\d+[.,]\d\d(?:\s|$)/.test(line);

const SERVINGS_RE = /^(?:serves|makes|for|für|para|pour)\s+\d/i;

/** Whether the first line is a heading with a blank line below, and not just one of many such lines. */
function hasOwnHeading(text: string): boolean {
  const [first = '', ...blocks] = text.split(/\n\s*\n/);
  if (!isOneLine(first) || blocks.length === 0 || isGrocery(first)) return false;
  return blocks.length === 1 || (!IMPERATIVE_RE.test(first) && !blocks.some(isOneLine));
}

/** Whether the lines tell what has happened. 'Saw' may be a thing, so half of the lines must begin like that. */
const isDiary = (lines: readonly string[]) =>
  lines.filter((line) => PAST_OPENER_RE.test(line)).length * 2 >= lines.length || tellOfPast(lines);

/** A song repeats a line, a list doesn't: 'oh baby', 'oh baby'. */
const isRefrain = (lines: readonly string[]) =>
  lines.some((line, index) => line.toLowerCase() === lines[index + 1]?.toLowerCase());

const holdsDash = (line: string) => /\s[-–—]\s/.test(line);

/** Whether the first line is a title over lines that are all alike: 'Team' over 'Sam - slides', 'Ana - food'. */
function standsApart(first: string, rest: readonly string[]): boolean {
  const [word] = (rest[0] ?? '').split(' ', 1);
  const beginsAlike = (line: string) => line.startsWith(`${word} `);
  return (
    (rest.length >= 3 && rest.every(beginsAlike) && !beginsAlike(first)) ||
    (rest.every(holdsDash) && !holdsDash(first))
  );
}

const EQUATION_RE = /\s(?:=|[-=]>|→)\s/;
/** 'Leeds 2-1 Everton' */
const RESULT_RE = /\p{L}\s\d{1,3}[-–]\d{1,3}\s\p{Lu}/u;

const isPlain = (line: string) =>
  words(line) <= 6 &&
  !line.includes(':') &&
  !END_PUNCT_RE.test(line) &&
  !isSentence(line) &&
  !isMarked(line) &&
  !isFact(line) &&
  !isVerseLine(line);

/** A fact to look up isn't a task: 'host Ana +351 912 345 678', 'hello = hola', '8am 38.5', 'BP 128/82'. */
const isFact = (line: string) =>
  EQUATION_RE.test(line) ||
  (RESULT_RE.test(line) && !holdsDate(line)) ||
  (/\d/.test(line) &&
    !IMPERATIVE_RE.test(line) &&
    (holdsCode(line) || KEPT_NUMBER_RE.test(line) || isReading(line) || isTimedReading(line)));

/** 'Gate code 4471' */
const KEPT_NUMBER_RE = wordPattern`\b${FACT_LABELS}\s+\S*\d\S*$`;

function isTimedReading(line: string): boolean {
  const row = startsWithTime(line) ? splitTimeLabel(line) : null;
  return row !== null && isReading(row.text);
}

const holdsCode = (line: string) => line.search(CODE_RE) !== -1 || line.search(LINK_RE) !== -1;

/** Among other tasks, one may be longer: 'Call the landlord about the broken heating'. */
const isLongTask = (line: string) =>
  IMPERATIVE_RE.test(line) && words(line) <= 10 && !/[.?,;:]$/.test(line);
