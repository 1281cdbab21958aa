// The English words in dates, and words next to them that show that they aren't dates.

import { wordList, wordSet } from '@/model/text/wordPattern';

/** The words of each line stand for the line's index, from 0. */
const numbered = (lines: string): ReadonlyMap<string, number> =>
  new Map(lines.split(';').flatMap((line, index) => wordList(line).map((name) => [name, index])));

/** 0 for Sunday. */
export const WEEKDAYS = numbered(`
  sun, sunday(s); mon, monday(s); tue, tues, tuesday(s); wed, weds, wednesday(s), wednsday, wensday;
  thu, thur, thurs, thursday(s); fri, friday(s); sat, saturday(s)
`);

/** 0 for January. */
export const MONTHS = numbered(`
  jan, january, januar; feb, february, februar; mar, march; apr, april; may; jun, june, juni;
  jul, july, juli; aug, august; sep, sept, september; oct, october; nov, november; dec, december
`);

/** A pattern for the names of months, also short ones. */
export const MONTH_NAME = `(?:${[...MONTHS.keys()].sort().reverse().join('|')})`;

/** Common misspellings. Without them, a reminder would come a day early. */
export const TOMORROW = wordList(
  'tomorrow, tomorrows, tommorow, tommorrow, tomorow, tomorro, tomo, tomoz, 2moro, 2morrow, tmrw, tmw, tmr',
);

/** A pattern for a day near by or a weekday, also short ones. */
export const DAY_NAME = `(?:today|tonight|${[...WEEKDAYS.keys(), ...TOMORROW].join('|')})`;

/** 'in two weeks' */
export const COUNTS = numbered(
  'zero; a, an, one; two; three; four; five; six; seven; eight; nine; ten; eleven; twelve',
);

/** 'the first Monday of the month'. The last may be its fifth. */
export const ORDINALS = numbered('zeroth; first; second; third; fourth; last');

/** Between the days of a range or a list. */
export const isRange = wordSet('-, –, —, /, &, to, and, or, until, till');

/** 'this week on Friday', 'twice a week on Friday' */
export const isCountedWeek = wordSet('a, an, every, each, one, per, last, next, this');

/** After a day. */
export const isJoint = wordSet(`
  at, from, for, until, till, to, and, or, with, is, by, um, om, kl, klo, à
`);

/** Words before a day. After them, even "wed" and "5th" are days. */
export const leadsToDay = wordSet(`
  on, by, next, this, until, till, from, every, each, before, after, since, due, for, and, or, to, coming
`);

/** Words before a date. After them, '3/4' isn't a fraction. */
export const leadsToDate = wordSet('on, by, until, till, before, since, due, back, from, for');

/** After these words, a number is never a date: 'version 2.10', 'part no. 12/03/27' */
export const isNumbered = wordSet(`
  android, apartment, apt, article, build, bus, ch, chapter(s), code, edition, ep, episode(s),
  exercise(s), flat, form, gate, grade, ios, item(s), level, line, lot, model, no, node, nr, number, p,
  page(s), paragraph, part(s), platform, pp, question(s), ref, room(s), route, score, seat(s), section,
  serial, size(s), step(s), suite, unit, v, verse(s), version, windows
`);

/** 'Meet on 5th Avenue', 'the 12 May Street parcel', 'the 2nd floor' */
export const isPlace = wordSet(`
  street, st, road, rd, avenue, ave, drive, lane, court, place, close, gardens, square, way, terrace,
  crescent, grove, floor, row
`);

/** 'Sat nav', 'SAT prep', 'Sun cream' */
export const isThing = wordSet(`
  nav, navs, phone(s), test(s), exam(s), prep, score(s), cream(s), screen, hat(s), glasses, lotion, block,
  lounger(s), protection, tan, umbrella
`);

/** 'Sat down', 'Wed in white', where a sentence begins. */
export const isAfterVerb = wordSet(`
  down, next, with, in, on, by, through, there, up, back, near, behind, beside, around, still, is, was,
  and, outside, inside, opposite, for
`);

/** The beginnings of lines about the past. */
export const isPastVerb = wordSet(`
  ate, called, came, drank, emailed, fed, felt, finished, left, met, paid, rang, saw, sent, slept, spoke, texted,
  took, visited, watched, went, woke
`);

export const isPronoun = wordSet('i, we, he, she, they, you, who, it');

/** May and April are people too: 'Ask May 2 questions' */
export const isAsked = wordSet('ask, tell, give, owe, send, text, remind, lend, pay, show');

/** People and places that give appointments, at times such as 10.40 and never in the evening. */
export const DOCTORS = `
  clinic, dentist, doctor(s), dr, gp, hospital, hygienist, jab, nurse, optician, orthodontist, smear, surgery, vet
`;
