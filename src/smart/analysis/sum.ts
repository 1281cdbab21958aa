import { readMark } from '@/model/text/listMarks';
import {
  CURRENCY_AHEAD,
  looksLikeMoney,
  parseAmount,
  splitTrailingAmount,
  sumAmounts,
} from '@/model/text/money';
import { anywhere, atEnd, wholly, wordPattern } from '@/model/text/wordPattern';
import { splitTimeLabel } from '@/model/time/timeLabels';
import {
  BALANCE_WORDS,
  MONEY_LABELS,
  NUMBERED_THINGS,
  SPENDING_WORDS,
  TOTAL_WORDS,
} from '@/smart/vocabulary/counting';
import { JOURNEY_VERBS } from '@/smart/vocabulary/prose';
import { isGrocery } from './groceries';
import { introLine } from './listKind';
import { type RowsProposal, rows } from './proposal';
import { words } from './textShape';
import { inTimeOrder } from './timeOrder';
import { holdsTime } from './whenPhrases';

type Spent = { readonly text: string; readonly amount: string };

/** After these words a number isn't an amount: 'Room 12', '3 days @ 450'. */
export const DANGLING_WORD_RE = wordPattern`(?:\b${NUMBERED_THINGS}|[@#])$`;

const LEADING_AMOUNT_RE = new RegExp(
  `^([-−–+]?\\s?${CURRENCY_AHEAD}\\s?\\d[\\d.,]*)(?:\\s*[-–—:]\\s*|\\s+)(\\S.*)$`,
  'u',
);
const TOTAL_RE = wholly(TOTAL_WORDS);
const BALANCE_RE = wordPattern`^(?!sales tax)${BALANCE_WORDS}`;
const SPENDING_END_RE = atEnd(SPENDING_WORDS);
const JOURNEY_VERB_RE = anywhere(JOURNEY_VERBS);
const MONEY_LABEL_RE = anywhere(MONEY_LABELS);
const SPENDING_WORD_RE = anywhere(`${SPENDING_WORDS}, ${MONEY_LABELS}`);

/** 'Total', 'total = ?', '=' */
const isTotal = (text = '') => text === '=' || TOTAL_RE.test(text.replace(/[\s:=?$€£–-]+$/, ''));

/**
 * Things with amounts. The last line may have their total, or ask for it.
 *
 *     sum(['Rent $1200', 'Power $85', 'Total $1285']) // null: two rows are too few
 */
export function sum(all: readonly string[]): RowsProposal | null {
  const lines = all.slice(1).every(isBullet) ? all.map(withoutBullet) : all;
  const [first = ''] = lines;
  const hasIntro = lines.length >= 4 && !spentRow(first) && introLine(first) && !holdsTime(first);
  const isAsked = isTotal(lines.at(-1));
  const typed = lines.slice(hasIntro ? 1 : 0, isAsked ? -1 : undefined);
  if (typed.length < (isAsked ? 2 : 3) || typed.length > 80) return null;

  const spent: Spent[] = [];
  for (const line of typed) {
    const row = readRow(line);
    if (!row) return null;
    spent.push(row);
  }
  const total = isTotal(spent.at(-1)?.text) ? spent.pop() : undefined;
  if (total && !addsUpTo(spent, total)) return null;
  const isTold = isAsked || total !== undefined;
  const isCertain = isTold || (hasIntro && tellsOfMoney(first, spent));
  if (!isCertain && (!isMostlyMoney(spent) || mayBeTimes(typed, spent))) return null;
  if (!spent.every(isThing) || isBalance(spent) || (!isTold && endsWithSum(spent))) return null;
  return rows('sum', spent, hasIntro ? first : null);
}

const isBullet = (line: string) => readMark(line)?.kind === 'bullets';
const withoutBullet = (line: string) => (isBullet(line) ? (readMark(line)?.text ?? line) : line);

/** spentRow('gelato 6,40') // { text: 'gelato', amount: '6,40' }, but null for 'Room 12' */
export function spentRow(line: string): Spent | null {
  const row = readRow(line);
  return row && isThing(row) ? row : null;
}

function readRow(line: string): Spent | null {
  if (splitTimeLabel(line)) return null;
  const trailing = splitTrailingAmount(line);
  if (trailing) return trailing;
  const [, amount = '', text = ''] = LEADING_AMOUNT_RE.exec(line) ?? [];
  return parseAmount(amount) ? { text: text.trim(), amount: amount.trim() } : null;
}

/**
 * 'Tiles 143.50', 'VAT 28.70', 'To pay 172.20': the last amount is a total, whatever it is called. Among three whole
 * amounts, as in 'Coffee 3', 'Cake 4', 'Lunch 7', that is chance.
 */
function endsWithSum(spent: readonly Spent[]): boolean {
  const last = spent.at(-1);
  const isWhole = Number.isInteger(parseAmount(last?.amount ?? '')?.value);
  return last !== undefined && addsUpTo(spent.slice(0, -1), last) && !(isWhole && spent.length < 4);
}

function addsUpTo(spent: readonly Spent[], total: Spent): boolean {
  const typed = parseAmount(total.amount);
  const counted = sumAmounts(spent.map((row) => row.amount));
  return typed !== null && Math.abs(typed.value - counted.value) <= 0.005;
}

const NOTE_RE = /\s*\([^()]*\)$/;

const isThing = ({ text, amount }: Spent) =>
  words(text) <= 8 && !isNumbered(text.replace(NOTE_RE, ''), amount) && !isYear(amount);

/** 'Bus 12' may be a bus line or a fare: among amounts it is a fare. 'Floor $3,100' is an amount, not a storey. */
const isNumbered = (text: string, amount: string) =>
  /[@#]$/.test(text) ||
  (DANGLING_WORD_RE.test(text) && !SPENDING_END_RE.test(text) && !parseAmount(amount)?.symbol);

function isYear(amount: string): boolean {
  const read = parseAmount(amount);
  return /^(?:19|20)\d\d$/.test(amount) && read?.symbol === '' && read.decimals === 0;
}

/** Whether a title is about money: 'Budget', or 'Dinner' if an amount has cents. */
const tellsOfMoney = (title: string, spent: readonly Spent[]) =>
  MONEY_LABEL_RE.test(title) ||
  (SPENDING_WORD_RE.test(title) && spent.some(({ amount }) => looksLikeMoney(amount)));

/** Income among expenses, or a discount: without minus signs, their sum would be wrong. */
function isBalance(spent: readonly Spent[]): boolean {
  const others = spent.filter(({ text }) => BALANCE_RE.test(text)).length;
  const isMixed = others > 0 && others < spent.length;
  return isMixed && !spent.some(({ amount }) => (parseAmount(amount)?.value ?? 0) < 0);
}

/** '9', '10.30', '2.15' */
const HOUR_RE = /^(?:1?\d|2[0-3])(?:\.[0-5][05])?$/;
const isPartOfHour = (amount: string) => /\.(?!00)/.test(amount);

/**
 * 'Assembly 9.00' and 'Break 10.30' are the hours of a day, 'Dentist Thurs 9.40' is an appointment. But if most things
 * cost money, these are amounts, unless the lines tell of a journey: 'Up 5.30', 'Taxi 6', 'Flight 8.45'.
 */
function mayBeTimes(lines: readonly string[], spent: readonly Spent[]): boolean {
  if (!lines.some(holdsTime) && !areHours(spent)) return false;
  if (spent.some(({ text }) => /^up$/i.test(text) || JOURNEY_VERB_RE.test(text))) return true;
  const costs = spent.filter(({ text }) => SPENDING_WORD_RE.test(text) || isGrocery(text));
  return costs.length * 2 < spent.length;
}

/** 'Hair 8.00', 'Car 12.20', 'Church 1' */
function areHours(spent: readonly Spent[]): boolean {
  const amounts = spent.map(({ amount }) => amount);
  const mayBeHours = amounts.every((amount) => HOUR_RE.test(amount)) && amounts.some(isPartOfHour);
  return mayBeHours && inTimeOrder(amounts);
}

function isMostlyMoney(spent: readonly Spent[]): boolean {
  const money = spent.filter((row) => looksLikeMoney(row.amount));
  const known = spent.filter((row) => !money.includes(row) && SPENDING_WORD_RE.test(row.text));
  if (money.length === 0) return spent.length >= 3 && known.length === spent.length;
  return (
    (money.length + known.length) * 2 >= spent.length ||
    parseAmount(spent[0]?.amount ?? '')?.symbol !== ''
  );
}
