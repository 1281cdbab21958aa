// Which hour an hour without am or pm means, by what happens then: 'Dinner at 7' is in the evening, 'Alarm 7:00' in the
// morning.

import { anywhere, atStart, wordPattern } from '@/model/text/wordPattern';
import { type ClockTime, DAWN, MIDNIGHT, NOON, writesAllHours } from './clockTime';
import { DOCTORS } from './dayWords';

const WAKING = 'alarm, breakfast, wake';
const EARLY = anywhere(`${WAKING}, morning, early shift, early start, sunrise, dawn`);
/** 'Up at 5:30' and '5:30 up', but neither 'Pick up at 3:15' nor 'Call Jo 3:30 to catch up' */
const OUT_OF_BED_RE = /\b(?:get|wake) up\b|^(?:(?:\d\S*|[a-z]+day|tomorrow) )?up(?= at\b| \d|$)/i;
const JOURNEYS = 'airport, bus, coach, ferry, flight, fly, plane, taxi, train';
const JOURNEY = anywhere(JOURNEYS);
const TRAVEL = anywhere(`${JOURNEYS}, feed, bottle`);
const MEDICINE = anywhere(`
  antibiotic(s), calpol, dose, drops, ibuprofen, insulin, medication, medicine, meds, paracetamol, pill(s), tablet(s)
`);
/** Things that may begin at five in the morning. */
const BEFORE_DAWN_RE = /\b(?:gym|jog|leave(?! work)|run|set off|shift)\b/i;
/** Things that may begin at six in the morning. */
const DAYBREAK = anywhere('open(s), school, site, walk');

/** What is over by the evening. */
const OF_DAY = anywhere(`
  ${DOCTORS}, bank, barber, boiler, breakfast, builder(s), cleaner, coffee, council, electrician, exam, garage, haircut,
  hairdresser, interview, mot, nursery, plumber, school run, stand up, standup
`);

const TONIGHT_RE = /\btonight\b/i;
const LATE = anywhere('afternoon, evening, tonight, night');
const MEALS = 'dinner, supper, drinks';
/** After noon also at 10 and 11. */
const SUPPER = wordPattern`\b${MEALS}(?! prep)`;
/** After noon at any hour from 1 to 9. */
const DINNER = anywhere(`
  ${MEALS}, pub, film, movie, cinema, concert, gig, theatre, parents eve, parents' eve
`);
/** An invitation for the evening */
const SEVEN_FOR_HALF_PAST_RE = /\b\d for \d/;
/** After noon only from 1 to 8: at 9, they may be in the morning. */
const CLUB = anywhere(`
  choir, quiz, bingo, book club, rehearsal, scouts, cubs, brownies, carols, fireworks, bedtime, party, takeaway, pta,
  babysitter, recital, governors, committee, open mic, karaoke, reservation
`);
const TABLE_RE = /\b(?:book(?:ed)? (?:a |the )?table\b|table (?:at\b|for\b|\d\d?[:.]\d))/i;
/** What may be the last thing of a day: 'Turn off the heating at 11' */
const BEFORE_SLEEP = anywhere('bed, bottle, feed, lock, off, out, remind, sleep');

/** Whether it happens early in the morning: 'Alarm 5:30' */
export const isEarly = (text: string): boolean => EARLY.test(text) || OUT_OF_BED_RE.test(text);
/** What happens at any hour of the night: 'Taxi at 1', 'Calpol at 4' */
export const isNightly = (text: string): boolean => TRAVEL.test(text) || MEDICINE.test(text);

export const isJourney = (text: string): boolean => JOURNEY.test(text);

/** Whether it may be before six in the morning. */
export const mayBeEarly = (text: string): boolean => isEarly(text) || isNightly(text);

/**
 * Whether a plan may be as late as this time. At 20:30, 'Film' may, but not 'Dentist'. From the `latest` hour on, only
 * plans such as 'Pill' and 'Lock up' may.
 */
export function mayBeAt({ hours }: ClockTime, text: string, latest: number): boolean {
  if (hours >= 19 && OF_DAY.test(text)) return false;
  return hours < latest || [BEFORE_SLEEP, MEDICINE, DINNER].some((words) => words.test(text));
}

/** The hour of a time that may be in the morning or the evening. 0 for '07:30' and '15:00' */
const openHour = (time: string) => Number(/^(?:1[0-2]|[1-9])(?!\d)/.exec(time)?.[0] ?? 0);

/** 'Taxi tonight 1:30', 'Get up 3:30', 'Call Jo tonight at 12' */
function isAfterMidnight(hour: number, text: string): boolean {
  const isTonight = TONIGHT_RE.test(text);
  if (hour === 12) return isTonight;
  return hour >= 1 && hour <= 3 && (OUT_OF_BED_RE.test(text) || (isTonight && TRAVEL.test(text)));
}

/** Whether an hour up to six may be in the morning: at 3 'Flight', from 5 on 'Gym', too, and at 6 'School' */
const mayBeBeforeSeven = (hour: number, text: string) =>
  isEarly(text) ||
  TRAVEL.test(text) ||
  (hour >= 5 && BEFORE_DAWN_RE.test(text)) ||
  (hour === 6 && DAYBREAK.test(text));

/**
 * Whether 2:30 means 14:30. Few plans are for the night, also on phones with the 24-hour clock: 'Coffee with Ana 2:30',
 * 'Dentist 5:15'. But flights, alarms and '02:30' are.
 */
export function isOfAfternoon(time: string, text: string): boolean {
  const hour = openHour(time);
  return hour >= 1 && hour <= 5 && !mayBeBeforeSeven(hour, text);
}

/** 'Film 9:30', 'Choir 7.30', 'pick up Tom at 6' */
function isAfterNoon(time: string, text: string, isExact: boolean): boolean {
  // 'Set the alarm tonight 6:30'
  if (LATE.test(text)) return !isEarly(text);
  const hour = openHour(time);
  if (hour === 0 || hour === 12) return false;
  if (hour >= 10) return !isExact && SUPPER.test(text);
  if (DINNER.test(text) || SEVEN_FOR_HALF_PAST_RE.test(text)) return true;
  if (hour < 9 && (CLUB.test(text) || TABLE_RE.test(text))) return true;
  if (isExact && writesAllHours()) return false;
  return isOfAfternoon(time, text) || (hour === 6 && !isExact && !mayBeBeforeSeven(hour, text));
}

/**
 * The earliest time that an hour without am or pm can mean in a plan. Undefined if the text doesn't tell. `isExact` means
 * that the time is written as on the 24-hour clock, where 6:30 is in the morning.
 *
 *     usualStart('9:30', 'Film 9:30', false) // 12:00, so the film is at 21:30
 */
export function usualStart(time: string, text: string, isExact: boolean): ClockTime | undefined {
  if (isAfterMidnight(openHour(time), text)) return MIDNIGHT;
  if (isAfterNoon(time, text, isExact)) return NOON;
  return isEarly(text) && !isExact ? DAWN : undefined;
}

const BEGINS_EARLY = atStart(`${WAKING}, get up, up`);
const BEGINS_LATE = atStart(`${MEALS}, bedtime`);

/** Whether a row of a plan is in the morning or the evening, by its first words: 'Breakfast', 'Dinner with Ana' */
export function usualHalf(event: string): 'am' | 'pm' | undefined {
  if (BEGINS_EARLY.test(event)) return 'am';
  return BEGINS_LATE.test(event) ? 'pm' : undefined;
}
