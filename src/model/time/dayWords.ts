// The words of which dates are made, in plain English.

import { wordList, wordSet } from '@/model/text/wordPattern';

const numbered = (names: string): ReadonlyMap<string, number> =>
  new Map(names.split(';').flatMap((line, index) => wordList(line).map((name) => [name, index])));

/** 0 for Sunday. */
export const WEEKDAYS = numbered(`
  sun, sunday(s); mon, monday(s); tue, tues, tuesday(s); wed, weds, wednesday(s);
  thu, thur, thurs, thursday(s); fri, friday(s); sat, saturday(s)
`);

/** 0 for January. */
export const MONTHS = numbered(`
  jan, january, januar; feb, february, februar; mar, march; apr, april; may; jun, june, juni;
  jul, july, juli; aug, august; sep, sept, september; oct, october; nov, november; dec, december
`);

/** The source of a month's name, short or whole. */
export const MONTH_NAME = `(?:${[...MONTHS.keys()].sort().reverse().join('|')})`;

/** 'in two weeks' */
export const COUNTS = new Map([
  ...numbered('none; one; two; three; four; five; six; seven; eight; nine; ten; eleven; twelve'),
  ['a', 1],
  ['an', 1],
]);

/** 'the first Monday of the month' */
export const ORDINALS = numbered('none; first; second; third; fourth; last');

/** What may stand between a day and its time, or at the end of a phrase. */
export const isJoint = wordSet(`
  at, from, for, until, till, to, and, or, with, is, by, um, om, kl, klo, à
`);

/** A number after one of these is no date, whatever it looks like: 'version 2.10', 'order no. 12/03/27' */
export const isNumbered = wordSet(`
  android, apartment, apt, article, build, bus, ch, chapter(s), code, edition, ep, episode(s),
  exercise(s), flat, form, gate, grade, invoice, ios, item(s), level, line, model, no, node, nr, number,
  order, page(s), paragraph, part(s), platform, question(s), ref, room(s), route, score, section, serial,
  size(s), step(s), unit, v, verse(s), version, windows
`);

/** 'Meet on 5th Avenue', 'the 12 May Street parcel', 'the 2nd floor' */
export const isPlace = wordSet(`
  street, st, road, rd, avenue, ave, drive, lane, court, place, close, gardens, square, way, terrace,
  crescent, grove, floor, row
`);

/** After "Sat", "Sun" or "Wed", these tell of no day. */
export const isThing = wordSet(`
  nav, navs, test, tests, exam, exams, prep, score(s), cream, creams, screen, hat, hats, glasses, lotion,
  block, lounger(s), protection, umbrella
`);
export const isAfterVerb = wordSet(`
  down, next, with, in, on, by, through, there, up, back, near, behind, beside, around, still, is, was,
  and, outside, inside, opposite, for
`);

export const isPronoun = wordSet('i, we, he, she, they, you, who, it');
export const leadsToDay = wordSet(`
  on, by, next, this, until, till, from, every, each, before, after, since, due, for, and, or, to, coming
`);
export const isPerson = wordSet('ask, tell, give, owe, send, text, remind, lend, pay, show');
