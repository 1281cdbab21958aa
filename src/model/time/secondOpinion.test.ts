import { parse } from 'chrono-node';
import { beforeAll, expect, it } from 'vitest';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { addDays, parseDayKey } from './dayKey';
import { beginningOf, readWhen } from './readWhen';

const WRITTEN = '2027-01-04';

beforeAll(() => setPhoneLocale('en-US'));

const written = (dayKey: string, fields: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat('en-US', fields).format(parseDayKey(dayKey));
const DATES: readonly ((dayKey: string) => string)[] = [
  (day) => `${Number(day.slice(8))} ${written(day, { month: 'long' })}`,
  (day) =>
    `${written(day, { weekday: 'short' })} ${Number(day.slice(8))} ${written(day, { month: 'short' })}`,
  (day) => written(day, { weekday: 'long', month: 'long', day: 'numeric' }),
  (day) => written(day, { month: 'short', day: 'numeric', year: 'numeric' }),
  (day) => written(day, { month: 'numeric', day: 'numeric', year: 'numeric' }),
  (day) => day,
];
const TIMES = ['3pm', '15:00', '10:15 am', '7.30pm', 'noon', '3-4pm'];
const LINES: readonly ((date: string, time: string) => string)[] = [
  (date, time) => `Dentist ${date} ${time}`,
  (date, time) => `Dentist ${date} at ${time}`,
  (date, time) => `${time} on ${date}: dentist`,
  (date, time) => `Call Ana ${date} ${time} about the car`,
];
const DAYS = Array.from({ length: 9 }, (_, index) => addDays(WRITTEN, 1 + index * 43));

/** The date that another library finds in an unambiguous line. */
const secondOpinion = (line: string) =>
  parse(line, parseDayKey(WRITTEN), { forwardDate: true })[0]?.date();

it.each(TIMES)('reads dates with %s as another library does', (time) => {
  const lines = DAYS.flatMap((day) =>
    DATES.flatMap((date) => LINES.map((write) => write(date(day), time))),
  );
  const differ = lines.filter(
    (line) =>
      beginningOf(readWhen(line, WRITTEN), WRITTEN)?.getTime() !== secondOpinion(line)?.getTime(),
  );
  expect(differ).toEqual([]);
});
