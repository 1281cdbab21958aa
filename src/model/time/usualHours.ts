// Which hour an hour without am or pm means, by what happens then: 'Dinner at 7' is in the evening, 'Alarm 7:00' in the
// morning.

import { anywhere } from '@/model/text/wordPattern';
import { type ClockTime, DAWN, MIDNIGHT } from './clockTime';

const NOON: ClockTime = { hours: 12, minutes: 0 };

const TONIGHT_RE = /\btonight\b/i;
const LATE = anywhere('afternoon, evening, tonight, night');
/** After noon at any hour from 1 to 9. An invitation says '7 for 7:30'. */
const DINNER = anywhere(`
  dinner, supper, drinks, pub, film, movie, cinema, concert, gig, theatre, parents eve, parents' eve
`);
/** After noon also at 10 and 11. */
const SUPPER_RE = /\b(?:dinner|supper|drinks)\b(?! prep)/i;
const SEVEN_FOR_HALF_PAST_RE = /\b\d for \d/;
/** After noon only from 1 to 8: at 9, they may be in the morning. */
const CLUB = anywhere(`
  choir, quiz, bingo, book club, rehearsal, scouts, cubs, brownies, carols, fireworks, bedtime, party, takeaway, pta,
  babysitter, recital, governors, committee, open mic, karaoke, reservation, table for, table at, book table, book a table,
  book the table, booked table, booked a table, booked the table
`);
const TABLE_TIME_RE = /\btable \d\d?[:.]\d/i;
/** 'Up at 5:30' and '5:30 up', but neither 'Pick up at 3:15' nor 'Call Jo 3:30 to catch up' */
const OUT_OF_BED_RE = /\b(?:get|wake) up\b|^(?:(?:\d\S*|[a-z]+day|tomorrow) )?up(?= at\b| \d|$)/i;
const EARLY = anywhere('morning, breakfast, alarm, wake, early shift, early start, sunrise, dawn');
const TRAVEL = anywhere(
  'airport, bus, coach, ferry, flight, fly, plane, taxi, train, feed, bottle',
);
/** Things that may begin at six in the morning. */
const DAYBREAK = anywhere('open(s), school, site, walk');
/** Things that may begin at five in the morning. */
const BEFORE_DAWN_RE = /\b(?:gym|jog|leave(?! work)|run|set off|shift)\b/i;
const MEDICINE = anywhere(`
  antibiotic(s), calpol, dose, drops, ibuprofen, insulin, medication, medicine, meds, paracetamol, pill(s), tablet(s)
`);
/** What may be the last thing of a day: 'Turn off the heating at 11' */
const BEFORE_SLEEP = anywhere('bed, bottle, feed, lock, off, out, remind, sleep');
/** What is over by the evening. */
const OF_DAY = anywhere(`
  bank, barber, boiler, breakfast, builder(s), cleaner, clinic, coffee, council, dentist, doctor(s), dr, electrician,
  exam, garage, gp, haircut, hairdresser, hospital, hygienist, interview, mot, nurse, nursery, optician, orthodontist, plumber,
  school run, stand up, standup, surgery, vet
`);

/** Whether it happens early in the morning: 'Alarm 5:30' */
export const isEarly = (text: string): boolean => EARLY.test(text) || OUT_OF_BED_RE.test(text);
/** What happens at any hour of the night: 'Taxi at 1', 'Calpol at 4' */
export const isNightly = (text: string): boolean => TRAVEL.test(text) || MEDICINE.test(text);

/** Whether it may be before six in the morning. */
export const mayBeEarly = (text: string): boolean => isEarly(text) || isNightly(text);

/** Whether a plan may be so late: at 20:30 'Film', but not 'Dentist', and from the `latest` hour only 'Pill' or 'Lock up'. */
export function mayBeAt({ hours }: ClockTime, text: string, latest: number): boolean {
  if (hours >= 19 && OF_DAY.test(text)) return false;
  return hours < latest || [BEFORE_SLEEP, MEDICINE, DINNER].some((words) => words.test(text));
}

/** 'Taxi tonight 1:30', 'Get up 3:30', 'Call Jo tonight at 12' */
const isAfterMidnight = (time: string, text: string) =>
  (/^12\D/.test(time) && TONIGHT_RE.test(text)) ||
  (/^[1-3]\D/.test(time) &&
    (OUT_OF_BED_RE.test(text) || (TONIGHT_RE.test(text) && TRAVEL.test(text))));

/**
 * Whether 2:30 means 14:30. Few plans are for the night, also on phones with the 24-hour clock: 'Coffee with Ana 2:30',
 * 'Dentist 5:15'. But flights, alarms and '02:30' are.
 */
export const isOfAfternoon = (time: string, text: string): boolean =>
  /^[1-5]\D/.test(time) &&
  !isEarly(text) &&
  !TRAVEL.test(text) &&
  !(time.startsWith('5') && BEFORE_DAWN_RE.test(text));

/** 'Film 9:30', 'Choir 7.30', 'pick up Tom at 6' */
function isAfterNoon(time: string, text: string, isExact: boolean): boolean {
  // 'Set the alarm tonight 6:30'
  if (LATE.test(text)) return !isEarly(text);
  const hour = Number(/^[1-9](?!\d)/.exec(time)?.[0] ?? 0);
  return (
    (/^1[01]\D/.test(time) && !isExact && SUPPER_RE.test(text)) ||
    (hour > 0 && (DINNER.test(text) || SEVEN_FOR_HALF_PAST_RE.test(text))) ||
    (hour > 0 && hour < 9 && (CLUB.test(text) || TABLE_TIME_RE.test(text))) ||
    (hour === 6 &&
      !isExact &&
      !isEarly(text) &&
      !TRAVEL.test(text) &&
      !DAYBREAK.test(text) &&
      !BEFORE_DAWN_RE.test(text)) ||
    isOfAfternoon(time, text)
  );
}

/**
 * From when on the hours of a plan count. Undefined if its text doesn't tell. `isExact` means that the time is written as
 * on the 24-hour clock, where 6:30 is in the morning.
 *
 *     usualStart('9:30', 'Film 9:30', false) // 12:00, so the film is at 21:30
 */
export function usualStart(time: string, text: string, isExact: boolean): ClockTime | undefined {
  if (isAfterMidnight(time, text)) return MIDNIGHT;
  if (isAfterNoon(time, text, isExact)) return NOON;
  return isEarly(text) && !isExact ? DAWN : undefined;
}
