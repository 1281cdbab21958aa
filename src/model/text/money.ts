import { perRecord } from '@/model/perRecord';
import { currencySymbol, withSymbol } from './currencies';
import { phoneLocale } from './phoneLocale';

// The rows of a sum keep their amounts as they were typed. Here they are read, added up and written.

export type Amount = {
  readonly value: number;
  /** The currency as typed ("NZ$"), or the one that a word like "quid" stands for. Empty without one. */
  readonly symbol: string;
  readonly decimals: number;
};

const SIGN = '[-−–+]';
/** Without the cent sign: "50¢" must not be added up as 50 whole dollars. */
const CURRENCY_SIGN = '[a-z]{1,3}\\$|(?!¢)\\p{Sc}';
const CURRENCY_WORD = '\\p{L}[\\p{L}./"״]{0,11}';
const CURRENCY = `${CURRENCY_SIGN}|${CURRENCY_WORD}`;
// With limits, so that the pattern soon gives up on a long line of digits.
const WHOLE = [
  "\\d{1,3}(?:[., '’\\u00a0\\u202f]\\d{3}){1,9}",
  '\\d{1,2}(?:,\\d{2}){1,9},\\d{3}', // 12,34,567 in India
  '\\d{1,30}',
].join('|');
/** A dash in place of the cents: "12.-", and "500/-" in India. */
const NO_CENTS = '[.,:][-−–—]{1,2}|/-';
const NUMBER = `(?:${WHOLE})(?:[.,]\\d{1,2}|${NO_CENTS})?`;

const AMOUNT_RE = new RegExp(
  `^(${SIGN})?\\s?(${CURRENCY})?\\s?(${SIGN})?(${NUMBER})(?:\\s?(${CURRENCY}))?$`,
  'iu',
);

/** Currencies to find within a line of text, without those that may be another word: "Rope 20 ft". */
const PLAIN_CODES =
  `AUD|BGN|BRL|CAD|CHF|CNY|CZK|DKK|EUR|GBP|HKD|HUF|IDR|ILS|INR|ISK|JPY|KRW|MXN|MYR|
  NOK|NZD|PHP|PLN|RON|RSD|SEK|SGD|THB|TWD|UAH|USD|VND|ZAR`.replace(/\s/g, '');
const PLAIN_WORDS = ['eur', 'euro', 'euros', 'gbp', 'quid', 'bucks', 'dollar', 'dollars']
  .concat('aud', 'usd', 'nzd', 'kr', 'zł', 'kč')
  .map((word) => word.replace(/./g, (letter) => `[${letter}${letter.toUpperCase()}]`))
  .join('|');
const PLAIN_SIGN = CURRENCY_SIGN.replace('a-z', 'A-Za-z');
/** The source of a pattern for a currency in front of a number. */
export const CURRENCY_AHEAD = `(?:${PLAIN_SIGN}|${PLAIN_CODES})`;
const CURRENCY_BEHIND = `(?:${PLAIN_SIGN}|(?:${PLAIN_WORDS}|${PLAIN_CODES})(?!\\p{L}))`;
const MONEY_WITHIN_RE = new RegExp(`${CURRENCY_AHEAD}\\s?\\d|\\d\\s?${CURRENCY_BEHIND}`, 'u');
/** Here a sign must touch what follows: the dash of "Milk - 5" stands between text and amount. */
const TRAILING_AMOUNT_RE = new RegExp(
  `[\\s—:=–-](\\s?${SIGN}?(?:${CURRENCY_AHEAD}\\s?)?${SIGN}?${NUMBER}(?:\\s?${CURRENCY_BEHIND})?)$`,
  'u',
);

/**
 * Reads an amount, null when the text is anything else. Parentheses make it negative, as in books.
 *
 *     parseAmount('€ 1.234,50') // { value: 1234.5, symbol: '€', decimals: 2 }
 */
export const parseAmount = (text: string): Amount | null => readAmount(text, false);

const COMMA_CENTS_RE = /\d,\d{1,2}(?!\d)/;
const STOP_CENTS_RE = /\d\.\d{1,2}(?!\d)/;

/**
 * The amounts of one sum. They are read together, since one can show how another is meant: beside "85,50"
 * or "€ 40", "1.200" has no thousandths.
 */
export function readAmounts(texts: readonly string[]): readonly (Amount | null)[] {
  const alone = texts.map(parseAmount);
  const isMoney =
    alone.some((amount) => amount?.symbol && !writesPoint(amount.symbol)) ||
    texts.some((text) => COMMA_CENTS_RE.test(text));
  const groups = isMoney && !texts.some((text) => STOP_CENTS_RE.test(text));
  return groups ? texts.map((text) => readAmount(text, true)) : alone;
}

function readAmount(text: string, isAmongMoney: boolean): Amount | null {
  const typed = inPlainDigits(text.trim());
  const isInParentheses = typed.startsWith('(') && typed.endsWith(')');
  const match = AMOUNT_RE.exec(isInParentheses ? `-${typed.slice(1, -1).trim()}` : typed);
  if (!match) return null;
  const [, sign = '', before = '', innerSign = '', number = '', after = ''] = match;
  const symbols = [before, after].filter(Boolean).map(currencySymbol);
  if (symbols.includes(undefined)) return null;
  const [symbol = ''] = symbols;
  const [whole, fraction] = splitAtMark(
    number,
    () => !THOUSANDTHS_RE.test(symbol) && groupsWithPoint(symbol, isAmongMoney),
  );
  const size = Number(`${whole}.${fraction}`);
  return {
    value: /[-−–]/.test(sign + innerSign) ? 0 - size : size,
    symbol,
    decimals: fraction.length,
  };
}

/** The first of ten digits that follow each other, in other scripts. */
const ZEROS = [...'٠۰०০๐０'].map((zero) => zero.charCodeAt(0));

function inPlainDigits(text: string): string {
  return text
    .replace(/[٠-٩۰-۹०-९০-৯๐-๙０-９]/g, (digit) => {
      const code = digit.charCodeAt(0);
      return String(code - (ZEROS.findLast((zero) => zero <= code) ?? code));
    })
    .replace(/٬(?=\d)/g, "'")
    .replace(/٫(?=\d)/g, ',');
}

/** Currencies that count thousandths. */
const THOUSANDTHS_RE = /^(?:BHD|IQD|JOD|KWD|LYD|OMR|TND)$/;

/**
 * Whether the currency's cents follow a full stop. On a phone that groups thousands with it, they never do: in German,
 * "£1.200" is twelve hundred pounds.
 */
const writesPoint = (symbol: string): boolean =>
  /^(?:£|₹|(?:US|CA?|AU?|NZ|HK|NT|MX|S)?\$)$/.test(symbol) && !phoneGroupsWithPoint();

/** Cached, since formatting is slow on a phone. With 12,000: some languages don't group a single thousand. */
const showsPoint = perRecord((formatter: Intl.NumberFormat) =>
  formatter.format(12_000).includes('.'),
);

/** Whether this phone shows twelve hundred as "1.200". */
const phoneGroupsWithPoint = (): boolean => showsPoint(formatterFor(0));

const groupsWithPoint = (symbol: string, isAmongMoney: boolean): boolean =>
  symbol === '' ? isAmongMoney || phoneGroupsWithPoint() : !writesPoint(symbol);

/**
 * The digits before and after the decimal mark. That is the last separator, unless it groups
 * thousands: it does in "1,234" and "1.234.567". A lone full stop does so only where people write that:
 * "€ 1.200" has no thousandths, and "$3.499" is what a gallon costs.
 */
function splitAtMark(number: string, pointGroups: () => boolean): readonly [string, string] {
  const groups = number.split(/\D+/);
  if (groups.at(-1) === '') return [groups.join(''), '00']; // "12.-"
  const last = groups.at(-1) ?? '';
  const separators = number.replace(/\d/g, '').replace(/[^.]/g, ',');
  const isMixed = separators.includes('.') && separators.includes(',');
  const isGroup = last.length === 3 && groups[0] !== '0';
  const hasMark =
    separators !== '' && (isMixed || !isGroup || (separators === '.' && !pointGroups()));
  return hasMark ? [groups.slice(0, -1).join(''), last] : [groups.join(''), ''];
}

const toCents = (value: number) => Math.round(value * 100);

/** Adds up what reads as an amount. The total has a currency when there is only one. */
export function sumAmounts(texts: readonly string[]): Amount {
  const amounts = readAmounts(texts).filter((amount) => amount !== null);
  const cents = amounts.reduce((total, { value }) => total + toCents(value), 0);
  const symbols = new Set(amounts.map(({ symbol }) => symbol).filter(Boolean));
  return {
    value: cents / 100,
    symbol: symbols.size === 1 ? [...symbols].join('') : '',
    decimals: amounts.some(({ decimals }) => decimals > 0) ? 2 : 0,
  };
}

/** Amounts with a number in them that no total can count, such as "2 x 30" and "about 50". */
export const uncounted = (texts: readonly string[]): readonly string[] =>
  texts.filter((text) => /\p{N}/u.test(text) && !parseAmount(text));

/** Whether a line of text names a price: "Paid CHF 20 for tea". */
export const holdsMoney = (text: string): boolean => MONEY_WITHIN_RE.test(text);

/** A cache, since making a formatter costs far more than using it. */
const formatters = new Map<string, Intl.NumberFormat>();

function formatterFor(decimals: number, locale = phoneLocale()): Intl.NumberFormat {
  const key = `${decimals} ${locale ?? ''}`;
  const digits = { minimumFractionDigits: decimals, maximumFractionDigits: decimals };
  const formatter = formatters.get(key) ?? new Intl.NumberFormat(locale, digits);
  formatters.set(key, formatter);
  return formatter;
}

/** formatTotal({ value: -1234.5, symbol: '$', decimals: 2 }) // '-$1,234.50' on an English phone */
export function formatTotal({ value, symbol, decimals }: Amount, locale?: string): string {
  const number = formatterFor(decimals, locale).format(Math.abs(value));
  return `${value < 0 ? '-' : ''}${withSymbol(symbol, number)}`;
}

/** What each person pays. */
export function splitTotal(total: Amount, people: number): Amount {
  const share = total.value / Math.max(1, Math.floor(people));
  return { ...total, value: toCents(share) / 100, decimals: 2 };
}

/** Whether an amount is surely money: it names a currency or counts cents. */
export function looksLikeMoney(text: string): boolean {
  const amount = parseAmount(text);
  return amount !== null && (amount.symbol !== '' || amount.decimals === 2);
}

/** 'Invoice 2024-118' costs no 118, and 'Lunch 12:30' no 30. */
const NUMBER_GOES_ON_RE = /\d[-–:]\d$/;

const DIGIT_GROUPS_RE = /\d(?:[ -]?\d)*$/;

/** Whether the amount is the end of a phone number: 'Dentist 020 7946 0958' */
function endsPhoneNumber(line: string, amount: string): boolean {
  const [number = ''] = DIGIT_GROUPS_RE.exec(line.slice(-20)) ?? [];
  const isLonger = number.length > amount.length && number.replace(/\D/g, '').length >= 8;
  return isLonger || /^0\d/.test(amount);
}

/**
 * Splits a line that ends in an amount. A last note in parentheses stays with the text.
 *
 *     splitTrailingAmount('Lunch: $18 (Ann)') // { text: 'Lunch (Ann)', amount: '$18' }
 */
export function splitTrailingAmount(
  line: string,
): { readonly text: string; readonly amount: string } | null {
  const { text: typed, note } = splitNote(line.trim());
  const match = TRAILING_AMOUNT_RE.exec(typed);
  if (!match?.[1] || parseAmount(typed)) return null;
  const amount = match[1].trim();
  if (NUMBER_GOES_ON_RE.test(typed.slice(0, match.index + 2)) || endsPhoneNumber(typed, amount))
    return null;
  const text = typed
    .slice(0, match.index + 1)
    .trimEnd()
    .replace(/[-–—:=]$/, '')
    .trimEnd();
  return text ? { text: note ? `${text} ${note}` : text, amount } : null;
}

function splitNote(line: string): { readonly text: string; readonly note: string } {
  const start = line.lastIndexOf('(');
  const isNote = start !== -1 && line.indexOf(')', start) === line.length - 1;
  return isNote
    ? { text: line.slice(0, start).trimEnd(), note: line.slice(start) }
    : { text: line, note: '' };
}
