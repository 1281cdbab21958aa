import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { phoneLocale, setPhoneLocale } from '@/model/text/phoneLocale';
import { type ClockPref, showTime } from './clockTime';
import { settleLog, settleTimeline } from './settleTimes';

const at = (hours: number) => new Date(2027, 2, 10, hours).getTime();

const rows = (times: readonly string[], texts: readonly string[] = []) =>
  times.map((time, index) => ({ time, text: texts[index] ?? '' }));

it.each([
  // The first time is the last one before now, also across midnight.
  ['14:00', ['9:30', '1:15'], ['09:30', '13:15']],
  ['22:00', ['9:30', '9:45'], ['21:30', '21:45']],
  ['00:10', ['11:50', '12:05'], ['23:50', '00:05']],
  // One time such as 13:15 shows that all are in the 24-hour format.
  ['22:00', ['9:30', '13:15'], ['09:30', '13:15']],
  ['14:00', ['9:30pm', 'later', ''], ['21:30', 'later', '']],
])('settles a log typed at %s with %j', (time, typed, settled) => {
  expect(settleLog(rows(typed), new Date(`2027-03-10T${time}`).getTime(), '12')).toEqual(settled);
});

it('settles a log of another day from the morning on', () => {
  expect(settleLog(rows(['9:30', '1:15']), null, '12')).toEqual(['09:30', '13:15']);
});

it.each<ClockPref>(['12', '24'])(
  'lets a log run forward on the %s-hour clock, up to now',
  (clock) => {
    const settle = (now: number) => settleLog(rows(['9:30', '1:15']), now, clock);
    expect(settle(at(14))).toEqual(['09:30', '13:15']);
    expect(settle(at(10))).toEqual(['09:30', '01:15']);
  },
);

it.each([
  ['in one clock', at(14), ['9:00', '23:00'], [], ['09:00', '23:00']],
  [
    'in the phone’s clock where only that runs forward',
    at(9),
    ['12:30', '3:15', '19:00'],
    [],
    ['12:30', '15:15', '19:00'],
  ],
  ['of today as hours to come', at(14), ['9:00', '10:30'], [], ['21:00', '22:30']],
  ['that has just begun', at(10) + 40 * 60_000, ['10:00', '10:50'], [], ['10:00', '10:50']],
  ['of another day as its hours', null, ['9:00', '12:30', '3:00'], [], ['09:00', '12:30', '15:00']],
  ['around a meal', at(14), ['6:00', '7:30'], ['run', '**Breakfast**'], ['06:00', '07:30']],
  ['of an early start', null, ['5:30', '6:15'], ['**Alarm**', 'taxi'], ['05:30', '06:15']],
])('settles a timeline %s', (_, now, typed, texts, settled) => {
  expect(settleTimeline(rows(typed, texts), now, '12')).toEqual(settled);
});

it.each<[string, string[], string[], ClockPref[]]>([
  ['of a night', ['19:00', '23:30', '00:30'], ['19:00', '23:30', '00:30'], ['12', '24']],
  ['of a night, 1:00', ['19:00', '23:30', '1:00'], ['19:00', '23:30', '01:00'], ['12', '24']],
  [
    'after 7pm',
    ['7pm', '11:30', '12:30', '1:00'],
    ['19:00', '23:30', '00:30', '01:00'],
    ['12', '24'],
  ],
  [
    'after 11:00',
    ['9:00', '11:00', '1:00', '2:30'],
    ['09:00', '11:00', '13:00', '14:30'],
    ['12', '24'],
  ],
  ['after school begins', ['8:45', '3:15', '5:00'], ['08:45', '15:15', '17:00'], ['12', '24']],
  ['after work', ['8:00-4:00', '5:30'], ['08:00-16:00', '17:30'], ['12', '24']],
  ['after noon', ['3:15', '5:00', '7:30'], ['15:15', '17:00', '19:30'], ['12', '24']],
  ['in ranges', ['11:00', '1:00-2:30'], ['11:00', '13:00-14:30'], ['12', '24']],
  ['of work', ['9:00-5:00'], ['09:00-17:00'], ['12', '24']],
  ['of a late shift', ['22:00-1:00'], ['22:00-01:00'], ['12', '24']],
  [
    'of three shifts',
    ['6:00-2:00', '2:00-10:00', '10:00-6:00'],
    ['06:00-14:00', '14:00-22:00', '22:00-06:00'],
    ['12', '24'],
  ],
  ['beside 7pm', ['7pm', '9:00'], ['19:00', '21:00'], ['12', '24']],
  [
    'of a day until midnight',
    ['9:00', '11:30', '1:00', '8:00', '10:30', '12:00'],
    ['09:00', '11:30', '13:00', '20:00', '22:30', '00:00'],
    ['12', '24'],
  ],
  [
    'as written if the morning was added below 19:00',
    ['9:00', '13:00', '19:00', '8:00'],
    ['09:00', '13:00', '19:00', '08:00'],
    ['24'],
  ],
  ['as written if a row was added later', ['10:00', '9:00'], ['10:00', '09:00'], ['24']],
  [
    'as written if the last row was added later',
    ['10:00', '14:00', '11:30'],
    ['10:00', '14:00', '11:30'],
    ['24'],
  ],
])('settles the times %s', (_, typed, settled, clocks) => {
  for (const clock of clocks) expect(settleTimeline(rows(typed), null, clock)).toEqual(settled);
});

it('reads digits as written on a phone in a language without am and pm', () => {
  const usual = phoneLocale() ?? 'en-GB';
  setPhoneLocale('de-DE');
  const typed = { time: '8:00', text: 'Floristin' };
  const settled = { time: '18:00', text: 'Essen', isSettled: true };
  expect(settleTimeline([settled, typed], null, '24')).toEqual(['18:00', '08:00']);
  setPhoneLocale(usual);
  expect(settleTimeline([settled, typed], null, '24')).toEqual(['18:00', '20:00']);
});

it.each([
  ['de-DE', ['5:15 Aufstehen', '6:30 Zug', '9:00 Ankunft'], ['05:15', '06:30', '09:00']],
  ['en-NL', ['4:30 vertrek', '5:45 Schiphol', '7:10 vlucht'], ['04:30', '05:45', '07:10']],
  ['en-GB', ['3:15 school', '4:30 swimming', '6:00 tea'], ['15:15', '16:30', '18:00']],
  ['en-GB', ['9:00-5:00 work', '19:30-8:00 babysitting'], ['09:00-17:00', '19:30-08:00']],
])(
  'begins a plan of %s on the 24-hour clock before dawn, or after noon',
  (phone, plan, settled) => {
    const usual = phoneLocale() ?? 'en-GB';
    setPhoneLocale(phone);
    const typed = plan
      .map((row) => row.split(' '))
      .map(([time = '', text = '']) => ({ time, text }));
    expect(settleTimeline(typed, null, '24')).toEqual(settled);
    setPhoneLocale(usual);
  },
);

describe('a plan of a day that begins in the morning, and may go on after midnight', () => {
  const timeAt = (minute: number, clock: ClockPref) =>
    showTime({ hours: Math.floor(minute / 60) % 24, minutes: minute % 60 }, clock);
  /** Each row is this many quarters of an hour after the one before, and may be a range up to the next. */
  const ROWS = fc.array(fc.tuple(fc.integer({ min: 1, max: 16 }), fc.boolean()), {
    minLength: 2,
    maxLength: 9,
  });

  it.each<[string, (minute: number) => string]>([
    ['09:00, 13:30', (minute) => timeAt(minute, '24')],
    ['9:00, 13:30', (minute) => timeAt(minute, '24').replace(/^0(?=\d)/, '')],
    ['9:00, 1:30', (minute) => timeAt(minute, '12').replace(/ [AP]M/, '')],
    ['9:00 AM, 1:30 PM', (minute) => timeAt(minute, '12')],
  ])('is read as it was meant when it is written as %s, on each clock', (_, write) => {
    const isRead = (start: number, steps: readonly (readonly [number, boolean])[]) => {
      let next = start;
      const spans = steps.map(([quarters, isRange]) => {
        const from = next;
        next += quarters * 15;
        return isRange ? [from, next] : [from];
      });
      const day = spans.filter(([from = 0]) => from < 26 * 60);
      const typed = day.map((span) => span.map(write).join('-'));
      const meant = day.map((span) => span.map((minute) => timeAt(minute, '24')).join('-'));
      for (const clock of ['12', '24'] as const) {
        expect(settleTimeline(rows(typed), null, clock)).toEqual(meant);
      }
    };
    fc.assert(
      fc.property(
        fc.integer({ min: 28, max: 47 }).map((hour) => hour * 15),
        ROWS,
        isRead,
      ),
      {
        numRuns: 300,
      },
    );
  });
});
