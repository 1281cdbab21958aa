// The rows of a sum keep their amounts as they were typed. Here they are read, added up and written.

export type Amount = {
  readonly value: number;
  /** The currency as typed ("NZ$"), or the one a word like "quid" stands for. Empty without one. */
  readonly symbol: string;
  readonly decimals: number;
};

const WORD_SYMBOLS: Readonly<Record<string, string>> = {
  eur: '€',
  euro: '€',
  euros: '€',
  gbp: '£',
  quid: '£',
  bucks: '$',
  dollar: '$',
  dollars: '$',
  aud: '$',
  usd: '$',
  nzd: '$',
};

const SIGN = '[-−–+]';
const CURRENCY_SIGN = '[$€£¥₹₩₽]';
const CURRENCY = `[a-z]{1,3}\\$|${CURRENCY_SIGN}`;
// Counted, so that a long line of digits is soon given up.
const NUMBER = '(?:\\d{1,3}(?:[., \\u00a0\\u202f]\\d{3}){1,9}|\\d{1,30})(?:[.,]\\d{1,2})?';
/** After the number stands a word, or the sign where people write "5 €". */
const UNIT = `${Object.keys(WORD_SYMBOLS).join('|')}|${CURRENCY_SIGN}`;

const AMOUNT_RE = new RegExp(
  `^(${SIGN})?\\s?(${CURRENCY})?\\s?(${SIGN})?(${NUMBER})(?:\\s?(${UNIT}))?$`,
  'i',
);
/** Here a sign must touch what follows: the dash of "Milk - 5" stands between text and amount. */
const TRAILING_AMOUNT_RE = new RegExp(
  `[\\s—:=–-](\\s?${SIGN}?(?:(?:${CURRENCY})\\s?)?${SIGN}?${NUMBER}(?:\\s?(?:${UNIT}))?)$`,
  'i',
);

/**
 * Reads an amount, null when the text is anything else. Parentheses make it negative, as in books.
 *
 *     parseAmount('€ 1.234,50') // { value: 1234.5, symbol: '€', decimals: 2 }
 */
export function parseAmount(text: string): Amount | null {
  const typed = text.trim();
  const isInParentheses = typed.startsWith('(') && typed.endsWith(')');
  const match = AMOUNT_RE.exec(isInParentheses ? `-${typed.slice(1, -1).trim()}` : typed);
  if (!match) return null;
  const [, sign = '', currency, innerSign = '', number = '', unit = ''] = match;
  const [whole, fraction] = splitAtMark(number);
  const size = Number(`${whole}.${fraction}`);
  return {
    value: /[-−–]/.test(sign + innerSign) ? 0 - size : size,
    symbol: currency ?? WORD_SYMBOLS[unit.toLowerCase()] ?? unit,
    decimals: fraction.length,
  };
}

/**
 * The digits before and after the decimal mark. That is the last separator, unless it groups
 * thousands: it does in "1,234" and "1.234.567", but a lone full stop never does.
 */
function splitAtMark(number: string): readonly [string, string] {
  const groups = number.split(/\D/);
  const last = groups.at(-1) ?? '';
  const separators = number.replace(/\d/g, '').replace(/\s/g, ',');
  const isMixed = separators.includes('.') && separators.includes(',');
  const hasMark = separators !== '' && (isMixed || separators === '.' || last.length < 3);
  return hasMark ? [groups.slice(0, -1).join(''), last] : [groups.join(''), ''];
}

const toCents = (value: number) => Math.round(value * 100);

/** Adds up what reads as an amount. The total has a currency when there is only one. */
export function sumAmounts(texts: readonly string[]): Amount {
  const amounts = texts.map(parseAmount).filter((amount) => amount !== null);
  const cents = amounts.reduce((total, { value }) => total + toCents(value), 0);
  const symbols = new Set(amounts.map(({ symbol }) => symbol).filter(Boolean));
  return {
    value: cents / 100,
    symbol: symbols.size === 1 ? [...symbols].join('') : '',
    decimals: amounts.some(({ decimals }) => decimals > 0) ? 2 : 0,
  };
}

/** Kept, since making a formatter costs far more than using it. */
const formatters = new Map<string, Intl.NumberFormat>();

function formatterFor(decimals: number, locale?: string): Intl.NumberFormat {
  const key = `${decimals} ${locale ?? ''}`;
  const digits = { minimumFractionDigits: decimals, maximumFractionDigits: decimals };
  const formatter = formatters.get(key) ?? new Intl.NumberFormat(locale, digits);
  formatters.set(key, formatter);
  return formatter;
}

/** formatTotal({ value: -1234.5, symbol: '$', decimals: 2 }) // '-$1,234.50' on an English phone */
export function formatTotal({ value, symbol, decimals }: Amount, locale?: string): string {
  const number = formatterFor(decimals, locale).format(Math.abs(value));
  return `${value < 0 ? '-' : ''}${symbol}${number}`;
}

/** What each of some people pays. */
export function splitTotal(total: Amount, people: number): Amount {
  const share = total.value / Math.max(1, Math.floor(people));
  return { ...total, value: toCents(share) / 100, decimals: 2 };
}

/** Whether an amount is surely money: it names a currency or counts cents. */
export function looksLikeMoney(text: string): boolean {
  const amount = parseAmount(text);
  return amount !== null && (amount.symbol !== '' || amount.decimals === 2);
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
  const text = typed
    .slice(0, match.index + 1)
    .trimEnd()
    .replace(/[-–—:=]$/, '')
    .trimEnd();
  return text ? { text: note ? `${text} ${note}` : text, amount: match[1].trim() } : null;
}

function splitNote(line: string): { readonly text: string; readonly note: string } {
  const start = line.lastIndexOf('(');
  const isNote = start !== -1 && line.indexOf(')', start) === line.length - 1;
  return isNote
    ? { text: line.slice(0, start).trimEnd(), note: line.slice(start) }
    : { text: line, note: '' };
}
