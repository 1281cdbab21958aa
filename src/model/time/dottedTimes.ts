// How the phone writes dates and times in digits. Some languages, such as Danish, Finnish and Indonesian, write 18:30
// as 18.30. Many British people do so too, though their phones don't.

import { perLocale } from '@/model/text/phoneLocale';
import { DAY_NAME, isNumbered, MONTH_NAME } from './dayWords';
import { CALENDAR } from './formatDay';

/** `sign` is between the day and the month. */
type PhoneDate = { readonly isMonthFirst: boolean; readonly sign: string };

/** How the phone writes a date without its year: '4/15', or '15.4.' */
export const phoneDate = perLocale((locale): PhoneDate => {
  const fields = { day: 'numeric', month: 'numeric', ...CALENDAR } as const;
  const [first, sign] = new Intl.DateTimeFormat(locale, fields).formatToParts(0);
  return { isMonthFirst: first?.type === 'month', sign: sign?.value.trim() ?? '/' };
});

const phoneWritesDots = perLocale((locale) =>
  /\d\.\d/.test(new Intl.DateTimeFormat(locale, { hour: 'numeric', minute: '2-digit' }).format(0)),
);

const WORD_BEFORE_RE = /(\p{L}+)\s$/u;
/** Not part of a date or a longer number, nor a price, a measurement, or the date before a time: '15.04 14.00' */
const DOTTED_RE =
  /(?<![\d.,:/]|[$€£]\s?)([01]?\d|2[0-3])\.(?!(?:0[1-9]|1[0-2])\.?\s\d\d?[.:]\d\d)([0-5]\d)(?![\d:/]|[.,]\d|\s?(?:[$€£%]|(?:kr|eur|km|kg|m|l)\b))/gi;

const DAY_PART = 'morning|afternoon|evening|lunchtime|night';
const AFTER_DAY_RE = new RegExp(
  `(?:\\b(?:${DAY_NAME}(?:\\s\\d\\d?(?:st|nd|rd|th))?|${MONTH_NAME}|${DAY_PART}|at),?\\s|@\\s?)$`,
  'i',
);
const DAY_FIRST_RE = new RegExp(`^${DAY_NAME}\\b`, 'i');
const BEFORE_DAY_RE = new RegExp(`^\\s(?:on\\s)?${DAY_NAME}\\b`, 'i');

const AT_RE = /(?:\bat\s|@\s?)$/i;
const DATE_RE = new RegExp(`\\b(?:${DAY_NAME}|${MONTH_NAME}|\\d\\d?/\\d\\d?)\\b`, 'i');

/** These rarely have a price, but often a time such as 10.40. */
const APPOINTMENT_RE =
  /\b(?:appointment|appt|bloods|clinic|dentist|doctor|dr|gp|hospital|jab|nurse|optician|physio|scan|surgery|test|vet)\b/i;

/**
 * With a day beside it, 7.30 is a time on any phone. 7.20 may still be a price, unless 'at' is before it or the line is
 * about an appointment.
 */
function isBesideDay(text: string, start: number, end: number): boolean {
  if (AT_RE.test(text.slice(Math.max(0, start - 4), start)) && DATE_RE.test(lineAt(text, start)))
    return true;
  const isRound = /(?:00|15|30|45)$/.test(text.slice(start, end));
  if (!isRound && !APPOINTMENT_RE.test(lineAt(text, start))) return false;
  const before = text.slice(Math.max(0, start - 20), start);
  if (AFTER_DAY_RE.test(before) || BEFORE_DAY_RE.test(text.slice(end, end + 16))) return true;
  // 'Fri drinks with Jo 7.30'
  const endsLine = end === text.length || text.charAt(end) === '\n';
  return endsLine && DAY_FIRST_RE.test(text.slice(text.lastIndexOf('\n', start) + 1, start));
}

function lineAt(text: string, at: number): string {
  const end = text.indexOf('\n', at);
  return text.slice(text.lastIndexOf('\n', at) + 1, end < 0 ? undefined : end);
}

/**
 * Replaces the dot in each time by a colon. The length of the text stays the same.
 *
 *     withColons('Sauna 18.30') // 'Sauna 18:30' in Finland, and anywhere else 'Sauna 18.30'
 *     withColons('Sauna Fri 18.30') // 'Sauna Fri 18:30'
 */
export function withColons(text: string): string {
  if (!/\d\.\d\d/.test(text)) return text;
  return text.replace(DOTTED_RE, (dotted, hours, minutes, at) => {
    const before = text.slice(Math.max(0, at - 20), at);
    const isTime = phoneWritesDots() || isBesideDay(text, at, at + dotted.length);
    const isOther = isNumbered(WORD_BEFORE_RE.exec(before)?.[1] ?? '');
    return isTime && !isOther ? `${hours}:${minutes}` : dotted;
  });
}
