// The weekdays, the months and 'tomorrow' in the user's own language. Without them, 'Do 18:30 Chor' would ring today.

import { nativeLocale, perLocale, phoneSpeaks } from '@/model/text/phoneLocale';
import { wordSet } from '@/model/text/wordPattern';
import { dayAt, isTimeNear, isTimeOnLine, skip, type Tokens, wordAt } from './dayTokens';
import { MONTHS } from './dayWords';
import { CALENDAR, formatWeekday, weekdayLabels } from './formatDay';

type Names = ReadonlyMap<string, number>;

/** 'środa' of 'środa', 'lun' of 'lun.'. Empty for other scripts, and for names of two words. */
const wordOf = (name: string) => /^([a-z\u00df-\u024f]+)\.?$/.exec(name.toLowerCase())?.[1] ?? '';

const numbered = (names: readonly string[]): Names =>
  new Map(names.map((name, index) => [wordOf(name), index] as const).filter(([word]) => word));

/** The names with 0 for Sunday. None in English, which `dayWords` has. */
const weekdays = perLocale((): { readonly long: Names; readonly short: Names } => {
  const locale = nativeLocale();
  if (locale === 'en') return { long: new Map(), short: new Map() };
  // 1 January 2023 was a Sunday.
  const long = Array.from({ length: 7 }, (_, day) => formatWeekday(`2023-01-0${day + 1}`, locale));
  // 'quinta' of 'quinta-feira'
  const begun = numbered(long.map((name) => name.split('-', 1)[0] ?? ''));
  return {
    long: numbered(long),
    short: new Map([...begun, ...numbered(weekdayLabels(0, locale))]),
  };
});

/** With English menus, 'Mar 9' is in March, and 'Sam 18:00' a person. */
const isEnglishToo = wordSet('mar, sam');

/** With English menus, 'Do 10 lengths' is something to do, but 'Do 7.1.' a Thursday. */
const isEnglishBeforeNumber = wordSet('do, so');

/**
 * The weekday at an index. A short name may be another word, such as 'so' and 'mar': it must begin its line, with a time,
 * a number or nothing behind it.
 */
export function phoneWeekdayAt(tokens: Tokens, at: number): number | undefined {
  const word = wordAt(tokens, at);
  const { long, short } = weekdays();
  const weekday = long.get(word) ?? short.get(word);
  if (weekday === undefined || long.has(word)) return weekday;
  if (phoneSpeaks('en') && isEnglishToo(word)) return undefined;
  const isFirst = at === 0 || wordAt(tokens, at - 1) === '\n';
  const next = skip(tokens, at + 1, '. , -', 'feira', ',');
  const isAlone = !tokens[next] || /^[\n:]$/.test(wordAt(tokens, next));
  const isCount =
    phoneSpeaks('en') && isEnglishBeforeNumber(word) && /^[^./\n]/.test(wordAt(tokens, next + 1));
  const isDated = dayAt(tokens, next) !== null && !isCount;
  const isDay = isAlone || isTimeNear(tokens, next) || isDated;
  return isFirst && isDay ? weekday : undefined;
}

const months = perLocale((): Names => {
  const locale = nativeLocale();
  if (locale === 'en') return new Map();
  const namesIn = (style: 'long' | 'short') => {
    // Beside a day, some languages write another form: 'czerwca', not 'czerwiec'.
    const fields = { day: 'numeric', month: style, ...CALENDAR } as const;
    const formatter = new Intl.DateTimeFormat(locale, fields);
    return Array.from({ length: 12 }, (_, month) => {
      const parts = formatter.formatToParts(Date.UTC(2023, month, 1));
      return parts.find(({ type }) => type === 'month')?.value ?? '';
    });
  };
  return new Map([...numbered(namesIn('short')), ...numbered(namesIn('long'))]);
});

/** With English menus, 'Take 2 out' names no October, as it would in Portuguese. */
const isEnglishAfterNumber = wordSet('ago, out, set');

/** The month in '3 October', '3. Oktober' and '12 juin', 0 for January. */
export function monthNamed(word: string): number | undefined {
  const month = MONTHS.get(word);
  if (month !== undefined || (phoneSpeaks('en') && isEnglishAfterNumber(word))) return month;
  return months().get(word);
}

/** 'Tomorrow', and the day after where it is one word. */
const NEAR_DAYS: Readonly<Record<string, readonly string[]>> = {
  cs: ['zítra', 'pozítří'],
  de: ['morgen', 'übermorgen'],
  es: ['mañana'],
  fi: ['huomenna', 'ylihuomenna'],
  fr: ['demain'],
  it: ['domani', 'dopodomani'],
  nl: ['morgen', 'overmorgen'],
  pl: ['jutro', 'pojutrze'],
  pt: ['amanhã'],
  sv: ['imorgon', 'övermorgon'],
};

/** In front of 'morgen' and 'mañana', these show that it is the morning: 'jeden Morgen 7:00' */
const isBeforeMorning = wordSet(`
  am, diesen, guten, heute, jeden, cada, esta, la, por, deze, elke, iedere
`);

/** How many days after today a word such as 'morgen' means. Undefined for any other word. */
export function phoneDaysLater(tokens: Tokens, at: number): number | undefined {
  const names = NEAR_DAYS[nativeLocale().slice(0, 2)] ?? [];
  const days = names.indexOf(wordAt(tokens, at)) + 1;
  if (days === 0 || !isTimeOnLine(tokens, at)) return undefined;
  const before = wordAt(tokens, at - 1);
  // 'pasado mañana', 'après-demain'
  if (before === 'pasado' || (before === '-' && wordAt(tokens, at - 2) === 'après')) return 2;
  const isMorning = isBeforeMorning(before) || phoneWeekdayAt(tokens, at - 1) !== undefined;
  return isMorning ? undefined : days;
}

const namePattern = perLocale(() => {
  const { long, short } = weekdays();
  const names = [...long.keys(), ...short.keys()];
  return names.length > 0 ? new RegExp(`(?<!\\p{L})(?:${names.join('|')})(?!\\p{L})`, 'iu') : null;
});

/** A quick test, which saves most searches for days. */
export const mayNamePhoneDay = (text: string): boolean => namePattern()?.test(text) ?? false;
