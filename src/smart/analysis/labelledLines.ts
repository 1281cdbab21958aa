import type { ListKind } from '@/model/records';
import { anywhere, atEnd, atStart, wordPattern } from '@/model/text/wordPattern';
import { CHAT_WORDS } from '@/smart/vocabulary/keepOut';
import {
  CHECKLIST_LABELS,
  DIARY_LABELS,
  ERRANDS,
  FACT_LABELS,
  LIST_ENDS,
  LIST_LEADS,
  MATTER_LABELS,
  NEED_LABELS,
  PURSUITS,
  SHOP_TRIPS,
  SHOPS,
  SINGLE_THINGS,
  SPEECH_LABELS,
} from '@/smart/vocabulary/listLabels';
import {
  CLAUSE_PARTS,
  NOT_PAST,
  PAST_VERBS,
  PRONOUNS,
  TELLING_VERBS,
} from '@/smart/vocabulary/prose';
import { TOLD } from '@/smart/vocabulary/titles';
import { isDayOfEvent } from './appointments';
import { isGrocery } from './groceries';
import { IMPERATIVE_RE, isSentence, kindFor, kindForLabel, PROS_CONS_LABEL_RE } from './listKind';
import { isMarked } from './markedLines';
import { list, type RowsProposal } from './proposal';
import { SERIES_SIGN_RE, splitSeries } from './splitSeries';
import {
  END_PUNCT_RE,
  hasSentenceBreak,
  isOneLine,
  linesOf,
  NARRATIVE_OPENER_RE,
  PAST_OPENER_RE,
  QUESTION_RE,
  stripEndPunct,
  withoutRemarks,
  words,
} from './textShape';
import { isVerse } from './verse';
import { holdsDate, holdsTime, isOnlyWhen, startsWithShortDay, withoutDays } from './whenPhrases';

/** A label, its colon and what follows, on the same line or below. */
const LABELLED_RE = /^([^:\n]{1,48}):[ \t]*([\s\S]+)$/;
const LABEL_RE = /^[^:\n]{1,48}:(?:\s|$)/;

const FACT_LABEL_RE = atEnd(FACT_LABELS);
const NO_LIST_LABEL_RE = atEnd(`${MATTER_LABELS}, ${SPEECH_LABELS}`);
const CHAT_RE = atStart(CHAT_WORDS);
const NEED_LABEL_RE = anywhere(NEED_LABELS);
const DIARY_LABEL_RE = anywhere(DIARY_LABELS);
const PRONOUN_RE = atStart(PRONOUNS);
const PAST_ITEM_RE = wordPattern`^(?:${`read, ${PAST_VERBS}`}|(?!${NOT_PAST})\p{L}{3,}ed(?!\w))`;

/**
 * A label with its colon, followed by a series or by lines.
 *
 *     labelled('Jobs: call mum, pay rent') // a checklist under 'Jobs:'
 */
export function labelled(text: string): RowsProposal | null {
  const match = LABELLED_RE.exec(text);
  const label = match?.[1]?.trim() ?? '';
  const rest = match?.[2]?.trim() ?? '';
  if (!isLabel(label) || rest === '' || (/\d$/.test(label) && /^\d/.test(rest))) return null;

  const named = kindForLabel(label) !== null;
  // 'Paint: white' or 'Call Tom re: insurance' above other lines isn't a label, but one of them.
  const isTask = words(label) >= 2 && IMPERATIVE_RE.test(label);
  const isLine = isTask || !named || isThing(label) || SERIES_SIGN_RE.test(linesOf(rest)[0] ?? '');
  if (isLine && !isOneLine(rest) && !/^[^:]*:\s*\n/.test(text)) return null;

  const items = isOneLine(rest) ? seriesItems(rest) : lineItems(rest);
  if (!items) return null;
  if (!named && items.some((item) => isSentence(item) || CHAT_RE.test(item))) return null;
  const kind = kindUnder(label, items);
  return kind === 'checklist' && items.some(isDiaryLine) ? null : list(kind, items, `${label}:`);
}

/** A sentence about what a person did, such as 'I woke up late'. 'I will run more' is a goal. */
const isDiaryLine = (item: string) =>
  /^(?:i|we|he|she|they|it)\b(?!['’]ll\b|\s(?:will|want|need|should|must|have to|can)\b)/i.test(
    item,
  ) && !QUESTION_RE.test(item);

const isLabel = (label: string) =>
  label !== '' &&
  words(label) <= 6 &&
  !/[.!?"“”]/.test(label) &&
  !PROS_CONS_LABEL_RE.test(label) &&
  !NO_LIST_LABEL_RE.test(label) &&
  // 'Change address: bank, doctor'
  (!FACT_LABEL_RE.test(label) || IMPERATIVE_RE.test(label));

function lineItems(rest: string): string[] | null {
  const items = linesOf(rest);
  const isList =
    items.length >= 2 &&
    items.every((item) => words(item) <= 12 && !isMarked(item)) &&
    !items.slice(1).some((item) => LABEL_RE.test(item));
  return isList ? items : null;
}

function seriesItems(rest: string): string[] | null {
  if (hasSentenceBreak(rest)) return null;
  const items = splitSeries(rest);
  if (!items || items.some((item) => words(item) > 10 || isDetail(item))) return null;
  // A sentence with 'and' also looks like a series: 'Tom: it was late and we left'.
  return !SERIES_SIGN_RE.test(rest) && items.some(isSentence) ? null : items;
}

/** Details of one thing aren't items: 'Party: Saturday 7pm, Anna’s place', 'Wifi: guest, pass: 1234'. */
const isDetail = (item: string) =>
  LABEL_RE.test(item) || isOnlyWhen(item) || (/\d/.test(item) && !/\p{L}/u.test(item));

/** Things that have already happened become bullets, not a checklist, unless the label says that they are needed. */
function kindUnder(label: string, items: readonly string[]): ListKind {
  const kind = kindFor(label, items);
  if (kind !== 'checklist' || NEED_LABEL_RE.test(label)) return kind;
  return DIARY_LABEL_RE.test(label) || arePast(items) ? 'bullets' : 'checklist';
}

const arePast = (items: readonly string[]) =>
  items.filter((item) => PAST_ITEM_RE.test(item)).length * 2 > items.length;

/** 'went for a walk', 'booked the hotel', 'opened 7pm', but neither 'baked beans' nor 'feed the cat' */
const TELLING_RE = wordPattern`^(?:${TELLING_VERBS}|(?!${NOT_PAST})\p{L}{3,}ed\s(?:\d|${CLAUSE_PARTS}))`;

/** Whether some of the lines tell what has happened, and none is a task: 'felt low', 'went for a walk'. */
export const tellOfPast = (lines: readonly string[]): boolean =>
  lines.some((line) => TELLING_RE.test(line)) && !lines.some((line) => IMPERATIVE_RE.test(line));

/** A number at the end, also with a unit, except for those of food: 'Theo 104cm', 'Sales 120k'. */
const ENDS_WITH_NUMBER_RE = /\d[.,:]*(?:\s?(?:cm|km|mins?|hrs?|k|%))?$/i;

export const endsWithNumber = (line: string) => ENDS_WITH_NUMBER_RE.test(line);

/**
 * Short lines under a title that names a kind of list.
 *
 *     titledLines(['Packing list', 'passport', 'charger']) // a checklist under 'Packing list'
 */
export function titledLines(lines: readonly string[], fewest = 2): RowsProposal | null {
  const [title = '', ...items] = lines;
  if (items.length < fewest || !isListTitle(title)) return null;
  if (lines.every(endsWithNumber) || lines.every(startsWithShortDay)) return null;
  // 'Lasagne Monday' above 'Curry Tuesday' isn't a title, but one of the lines.
  if (!isOnlyWhen(title) && lines.every(holdsDate)) return null;
  if (lines.every((line) => /\d/.test(line)) || items.some(isMarked)) return null;
  if (items.some((item) => words(item) > 12 || item.endsWith(':'))) return null;
  if (holdSentences(title, items)) return null;

  const isTold =
    tellOfPast(items) ||
    items.some((item) => NARRATIVE_OPENER_RE.test(item) && !QUESTION_RE.test(item)) ||
    isVerse(items.filter((item) => !QUESTION_RE.test(item)));
  const kindBelowDay = arePast(items) ? 'bullets' : 'checklist';
  const named = isOnlyWhen(title) ? kindBelowDay : kindFor(title, items);
  // '10.00 welcome' below 'Agenda' needs no second number.
  const kind = named === 'numbered' && items.every(startsWithNumber) ? 'bullets' : named;
  return kind === 'checklist' && isTold ? null : list(kind, items, title);
}

const startsWithNumber = (item: string) => /^\d/.test(item);

/** 'Today was good' begins a diary. */
const TOLD_RE = anywhere(TOLD);
const ASKING_RE = /\b(?:questions?|ask)\b/i;

const holdSentences = (title: string, items: readonly string[]) =>
  withoutRemarks(items).some(
    (item) => /[.!]$/.test(item) || (/\?$/.test(item) && !ASKING_RE.test(title)),
  );

/** 'Things to fix in the new house' */
const LONG_TITLE_RE = /^(?:things|jobs) (?:to|for)\b/i;

const isListTitle = (title: string) =>
  words(title) <= (LONG_TITLE_RE.test(title) ? 8 : 5) &&
  (!END_PUNCT_RE.test(title) || (title.endsWith('!') && isOnlyWhen(title))) &&
  !/:\s+\S/.test(title) &&
  (kindForLabel(title) !== null || isOnlyWhen(title)) &&
  !PROS_CONS_LABEL_RE.test(title) &&
  !PAST_OPENER_RE.test(title) &&
  !TOLD_RE.test(title) &&
  // 'He said hi today' begins a story, 'We need' a list.
  (!PRONOUN_RE.test(title) || NEED_LABEL_RE.test(title)) &&
  // 'Dentist Friday 3pm' isn't a title, but one of the tasks: a title gets no reminder.
  !holdsTime(title) &&
  !(words(title) >= 2 && (IMPERATIVE_RE.test(title) || isDoing(title)));

const DO_RE = /^do\s(?!not\s)/i;

/** 'Do homework', but not 'Do tomorrow' */
const isDoing = (title: string) => DO_RE.test(title) && !isOnlyWhen(title.replace(DO_RE, ''));

const LIST_LEAD_RE = atStart(LIST_LEADS);
const LIST_END_RE = atEnd(`${CHECKLIST_LABELS}, ${LIST_ENDS}`);
const ONE_THING_RE = atEnd(SINGLE_THINGS);
const ADDITION_RE = /\s(?:\(|(?:for|from|at|in|on|before|after|by|of|this|next)\s).*/i;

/**
 * Short lines, with or without a title. 'Birthday card for Jo' above 'stamps' contains a label, but is itself something
 * to buy: as a title, it couldn't be ticked.
 */
export function titledOrPlain(lines: readonly string[]): RowsProposal | null {
  const found = titledLines(lines);
  const [first = '', ...rest] = lines;
  const isItem = (isThing(first) && !isDayOfEvent(first, rest)) || isChore(first, rest);
  return found?.kind === 'checklist' && isItem ? list('checklist', lines) : found;
}

const PURSUIT_RE = atEnd(PURSUITS);
const SHOP_RE = wordPattern`^${SHOPS}$|(?:^|\s)${SHOP_TRIPS}$`;
const ERRAND_RE = atEnd(`${ERRANDS}, ${PURSUITS}, ${SHOPS}`);

/** 'Gym' above 'Laundry' and 'Chemist' above 'Bank', but neither 'Gym' above 'Squats' nor 'Aldi' above 'Milk' */
function isChore(first: string, rest: readonly string[]): boolean {
  const isShop = SHOP_RE.test(first);
  if (!isShop && !PURSUIT_RE.test(first)) return false;
  if (rest.some(isGrocery)) return !isShop;
  const isTitled = /^\p{Lu}/u.test(first);
  return !isTitled || rest.some((line) => ERRAND_RE.test(line) || IMPERATIVE_RE.test(line));
}

/** 'Party bags' and 'Present for Mum', but neither 'Party' nor 'Jobs for Saturday' nor 'For Friday' */
function isThing(line: string): boolean {
  if (words(line) < 2 || kindForLabel(line) !== 'checklist') return false;
  if (isOnlyWhen(line.replace(DO_RE, '')) || LIST_LEAD_RE.test(line)) return false;
  const name = withoutDays(line).replace(ADDITION_RE, '').trim();
  return !LIST_END_RE.test(name) || ONE_THING_RE.test(name);
}

const SINGLE_RE = /^([^:\n]{1,48}):(?!\d)\s*(\S.*)$/;

/**
 * A label with one thing after it.
 *
 *     singleItem('Call: dentist') // a checklist of one under 'Call:'
 */
export function singleItem(line: string): RowsProposal | null {
  const [, typedLabel = '', value = ''] = SINGLE_RE.exec(line) ?? [];
  const label = typedLabel.trim();
  if (!label || words(label) > 6 || words(value) > 10 || hasSentenceBreak(value)) return null;
  const kind = kindForLabel(label) ?? (IMPERATIVE_RE.test(value) ? 'checklist' : null);
  return kind && list(kind, [stripEndPunct(value)], `${label}:`);
}
