// The days that a text names in plain English.

type DayPhrase =
  | { readonly kind: 'today' | 'tonight' | 'tomorrow' }
  /** `weekday` is 0 for Sunday. */
  | { readonly kind: 'weekday'; readonly weekday: number; readonly next: boolean }
  /** `month` is 0 for January. */
  | { readonly kind: 'date'; readonly day: number; readonly month: number };

/** A date phrase in a text, with its offsets there. */
export type FoundDate = DayPhrase & { readonly start: number; readonly end: number };

const WEEKDAYS = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
export const MONTHS = [
  'jan',
  'feb',
  'mar',
  'apr',
  'may',
  'jun',
  'jul',
  'aug',
  'sep',
  'oct',
  'nov',
  'dec',
];

const WEEKDAY = '((?:sun|mon|tues?|wed(?:nes)?|thu(?:rs?)?|fri|sat(?:ur)?)(?:day)?)';
/** The source of a month's name, short or whole. */
export const MONTH_NAME =
  '(?:jan(?:uary)?|feb(?:ruary)?|mar(?:ch)?|apr(?:il)?|may|june?|july?|aug(?:ust)?|' +
  'sep(?:t|tember)?|oct(?:ober)?|nov(?:ember)?|dec(?:ember)?)';
const MONTH = `(${MONTH_NAME})`;
const DAY = '(\\d\\d?)(?:st|nd|rd|th)?';
/** Few words are written wrong so often, and a reminder would come a day early. */
const TOMORROW = 'tom+or+ow|tmr?w|tmr';
/** A look at the first letter spares Hermes most of the work. */
const DATE_RE = new RegExp(
  `\\b(?=[adfjmnostw\\d])(?:(today|tonight|${TOMORROW})|(?:(next|this)\\s+)?${WEEKDAY}|` +
    `${DAY}\\s+${MONTH}|${MONTH}\\s+${DAY})\\b`,
  'gi',
);

/**
 * Every date phrase in a text.
 *
 *     findDates('Lunch tomorrow or 5 May') // 'tomorrow' at offset 6 and '5 May' at offset 18
 */
export function findDates(text: string): readonly FoundDate[] {
  const found: FoundDate[] = [];
  for (const match of text.matchAll(DATE_RE)) {
    const phrase = readPhrase(match);
    const start = match.index;
    if (phrase) found.push({ start, end: start + match[0].length, ...phrase });
  }
  return found;
}

function readPhrase(match: RegExpExecArray): DayPhrase | null {
  const [, near, qualifier, weekday, dayFirst, monthSecond, monthFirst, daySecond] = match;
  if (near) return { kind: nearKind(near.toLowerCase()) };
  if (weekday) {
    // The sun is out, and we sat and wed: short names need their capital.
    if (weekday.length <= 4 && !isCapitalised(weekday)) return null;
    const next = qualifier?.toLowerCase() === 'next';
    return { kind: 'weekday', weekday: indexOfName(WEEKDAYS, weekday), next };
  }
  if (monthFirst === 'may') return null;
  const day = Number(dayFirst ?? daySecond);
  const month = indexOfName(MONTHS, monthSecond ?? monthFirst ?? '');
  return day >= 1 && day <= 31 ? { kind: 'date', day, month } : null;
}

const nearKind = (word: string) => (word === 'today' || word === 'tonight' ? word : 'tomorrow');
const isCapitalised = (word: string) => /^[A-Z]/.test(word);
const indexOfName = (names: readonly string[], name: string) =>
  names.indexOf(name.slice(0, 3).toLowerCase());

/**
 * The day a phrase means, seen from another day. A weekday's name means today when it is that
 * weekday today; only then does "next" mean a week later.
 */
export function resolveDate(phrase: FoundDate, now: Date): Date {
  const today = startOfDay(now);
  switch (phrase.kind) {
    case 'today':
    case 'tonight':
      return today;
    case 'tomorrow':
      return startOfDay(now, 1);
    case 'weekday': {
      const days = (phrase.weekday - today.getDay() + 7) % 7;
      return startOfDay(now, days === 0 && phrase.next ? 7 : days);
    }
    case 'date': {
      const date = new Date(today.getFullYear(), phrase.month, phrase.day);
      return date >= today ? date : new Date(today.getFullYear() + 1, phrase.month, phrase.day);
    }
  }
}

export const startOfDay = (date: Date, daysLater = 0) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater);
