// How the phone writes dates and times in digits. Some languages, such as Danish, Finnish and Indonesian, write 18:30
// as 18.30. Many British people do so too, though their phones don't.

import { perLocale } from '@/model/text/phoneLocale';
import { anywhere } from '@/model/text/wordPattern';
import { writesAllHours } from './clockTime';
import { DAY_NAME, DOCTORS, isNumbered, MONTH_NAME } from './dayWords';
import { CALENDAR } from './formatDay';

/** `sign` is between the day and the month. */
type PhoneDate = { readonly isMonthFirst: boolean; readonly sign: string };

/** How the phone writes a date without its year: '4/15', or '15.4.' */
export const phoneDate = perLocale((locale): PhoneDate => {
  const fields = { day: 'numeric', month: 'numeric', ...CALENDAR } as const;
  const [first, sign] = new Intl.DateTimeFormat(locale, fields).formatToParts(0);
  return { isMonthFirst: first?.type === 'month', sign: sign?.value.trim() ?? '/' };
});

/** Whether the phone writes 18:30 as 18.30. */
export const phoneWritesDots = perLocale((locale) =>
  /\d\.\d/.test(new Intl.DateTimeFormat(locale, { hour: 'numeric', minute: '2-digit' }).format(0)),
);

const WORD_BEFORE_RE = /(\p{L}+)\s$/u;
/** Not part of a date or a longer number, nor a price, a measurement, or the date before a time: '15.04 14.00' */
const DOTTED_RE =
  /(?<![\d.,:/]|[$€£]\s?)([01]?\d|2[0-3])\.(?!(?:0[1-9]|1[0-2])\.?\s\d\d?[.:]\d\d)([0-5]\d)(?![\d:/]|[.,]\d|\s?(?:[$€£%]|(?:kr|eur|k|km|kg|m|l|miles|hrs|hours)\b))/gi;

const DAY_RE = new RegExp(
  `\\b(?:${DAY_NAME}|\\d\\d?(?:st|nd|rd|th)?\\s${MONTH_NAME}|${MONTH_NAME}\\s\\d\\d?(?!\\.)|\\d\\d?/\\d\\d?)\\b`,
  'i',
);
/** But not '2 at 5.00' */
const AT_RE = /(?:(?<!\d\s)\bat\s|@\s?)$/i;
const ROUND_RE = /(?:00|15|30|45)$/;
/** Appointments have times such as 10.40, and cost more than that or nothing. */
const APPOINTMENT = anywhere(`${DOCTORS}, appointment, appt, bloods, physio, scan`);
/** 'Alarm 6.45', 'Up 5.50', 'Wake Tom 7.30' */
const WAKING_RE = /\b(?:alarm|get up|wake(?: \p{L}+)?) \d|^up \d/iu;
/** Tests and journeys have times such as 10.40, but may also have such a price. */
const KEPT_TO_THE_MINUTE_RE = /\b(?:test|bus|coach|ferry|flight|train)\b/i;

const MONEY_RE = /\b(?:bill|cost|costs|dr pepper|each|fee|owed?|owes|paid|pay|price|spent|tip)\b/i;

/**
 * Whether it is clear on any phone that 7.30 is a time and no price: it is that of an appointment or an alarm.
 * Otherwise two signs of three are enough: the line names a day, 'at' is before it, and it looks like the beginning of
 * something. 'Sandwich Friday 7.20' has one.
 */
function isClearTime(text: string, start: number, end: number, isBelowDay: boolean): boolean {
  const sentence = sentenceAround(text, start);
  if (MONEY_RE.test(sentence)) return false;
  if (APPOINTMENT.test(sentence) || WAKING_RE.test(sentence)) return true;
  const isUsual = ROUND_RE.test(text.slice(start, end)) || KEPT_TO_THE_MINUTE_RE.test(sentence);
  const isAfterAt = AT_RE.test(text.slice(Math.max(0, start - 6), start));
  return isBelowDay || DAY_RE.test(sentence) ? isUsual || isAfterAt : isUsual && isAfterAt;
}

const SENTENCE_END_RE = /\n|[.!?]\s/;
/** Far more than a line of a list has, so that a long paragraph with many numbers is read quickly. */
const LONGEST_LINE = 100;

/** The sentence or line around a number. */
function sentenceAround(text: string, start: number): string {
  const before = text.slice(Math.max(0, start - LONGEST_LINE), start).split(SENTENCE_END_RE);
  const [after] = text.slice(start, start + LONGEST_LINE).split(SENTENCE_END_RE, 1);
  return `${before.at(-1)}${after}`;
}

const LATER_TIME_RE = /^\.\s.*\d[:.]\d\d/;
const LATER_COLON_RE = /^\s.*\d:\d\d/;

/**
 * Whether a line begins with a date, and has its time further on: '12.06. Dentist 9:30', in Germany also without the
 * last dot.
 */
function isDateOfLine(text: string, start: number, end: number): boolean {
  if (start > 0 && text.charAt(start - 1) !== '\n') return false;
  if (!/\.(?:0[1-9]|1[0-2])$/.test(text.slice(start, end))) return false;
  const rest = text.slice(end, end + LONGEST_LINE);
  const mayEndBare = writesAllHours() && !phoneWritesDots();
  return LATER_TIME_RE.test(rest) || (mayEndBare && LATER_COLON_RE.test(rest));
}

/**
 * Replaces the dot in each time by a colon. The length of the text stays the same.
 *
 *     withColons('Sauna 18.30') // 'Sauna 18:30' in Finland, and anywhere else 'Sauna 18.30'
 *     withColons('Sauna Fri 18.30') // 'Sauna Fri 18:30'
 *
 * `isBelowDay` tells that the line above names the day.
 */
export function withColons(text: string, isBelowDay = false): string {
  if (!/\d\.\d\d/.test(text)) return text;
  return text.replace(DOTTED_RE, (dotted, hours, minutes, at) => {
    const end = at + dotted.length;
    const before = text.slice(Math.max(0, at - 20), at);
    const isTime = phoneWritesDots() || isClearTime(text, at, end, isBelowDay);
    const isOther =
      isNumbered(WORD_BEFORE_RE.exec(before)?.[1] ?? '') || isDateOfLine(text, at, end);
    return isTime && !isOther ? `${hours}:${minutes}` : dotted;
  });
}
