import { afterAll, expect, it } from 'vitest';
import type { PageDate } from '@/model/records';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { inTimeZones } from '@/testing/inTimeZones';
import { aPageDate } from '@/testing/notes';
import {
  dayBeforeReminderAt,
  formatPageDate,
  formatTimes,
  pageDays,
  relativeDay,
  rollDate,
} from './pageDate';

const date = (start: string, end?: string, times: Partial<PageDate> = {}) =>
  aPageDate(start, { ...(end && { end }), ...times });

inTimeZones(() => {
  it('lists the days of a date, at most sixty', () => {
    expect(pageDays(date('2026-03-28', '2026-03-30'))).toEqual([
      '2026-03-28',
      '2026-03-29',
      '2026-03-30',
    ]);
    expect(pageDays(date('2026-03-02'))).toEqual(['2026-03-02']);
    expect(pageDays(date('2026-03-02', '2026-03-01'))).toEqual(['2026-03-02']);
    const long = pageDays(date('2026-03-01', '2026-06-30'));
    expect([long.length, long.at(-1)]).toEqual([60, '2026-04-29']);
  });

  it('extends a date by a day', () => {
    expect(rollDate(date('2026-03-28'))).toEqual(date('2026-03-28', '2026-03-29'));
    expect(rollDate(date('2026-03-28', '2026-03-31')).end).toBe('2026-04-01');
  });

  it('reminds at six in the evening before, also when the clocks change that day', () => {
    for (const day of [9, 30]) {
      const reminder = dayBeforeReminderAt(date(`2026-03-${String(day).padStart(2, '0')}`));
      expect(reminder).toEqual(new Date(2026, 2, day - 1, 18));
    }
  });
});

it.each([
  [undefined, undefined, ''],
  ['09:00', undefined, '9:00 am'],
  ['09:00', '10:30', '9:00–10:30 am'],
  ['11:00', '13:00', '11:00 am–1:00 pm'],
])('writes the times from %s to %s', (from, to, text) => {
  expect(formatTimes(from, to)).toBe(text);
});

it.each([
  ['Mon 2 Mar', date('2026-03-02')],
  ['Mon 2 – Wed 4 Mar · 9:00 am', date('2026-03-02', '2026-03-04', { from: '09:00' })],
  ['Sat 28 Feb – Mon 2 Mar', date('2026-02-28', '2026-03-02')],
  ['Mon 2 Mar – Wed 3 Mar 2027', date('2026-03-02', '2027-03-03')],
  ['Mon 12 May 2025', date('2025-05-12')],
])('writes the date and times as “%s”', (text, pageDate) => {
  expect(formatPageDate(pageDate, '2026-12-31', 'en-US')).toBe(text);
});

afterAll(() => setPhoneLocale('en-US'));

it('uses the phone’s new language after it has changed', () => {
  const texts = ['en-GB', 'de-DE', 'en-GB'].map((tag) => {
    setPhoneLocale(tag);
    return formatPageDate(date('2027-05-11'), '2027-05-01');
  });
  expect(texts).toEqual(['Tue 11 May', 'Di 11 Mai', 'Tue 11 May']);
});

it('keeps the times in order next to right-to-left days', () => {
  const pageDate = date('2026-03-02', undefined, { from: '09:00', to: '10:30' });
  expect(formatPageDate(pageDate, '2026-03-01', 'he')).toBe(
    '\u2068יום ב׳ 2 מרץ\u2069 · \u20689:00–10:30 am\u2069',
  );
  expect(formatPageDate(date('2026-03-02'), '2026-03-01', 'he')).toBe('יום ב׳ 2 מרץ');
});

it('says how far away the date is', () => {
  const days = ['2026-02-28', '2026-03-01', '2026-03-02', '2026-03-04', '2026-03-05', '2026-03-08'];
  const trip = date('2026-03-02', '2026-03-04');
  expect(days.map((today) => relativeDay(trip, today))).toEqual([
    'in 2 days',
    'tomorrow',
    'day 1 of 3',
    'day 3 of 3',
    'yesterday',
    '4 days ago',
  ]);
  expect(relativeDay(date('2026-03-02'), '2026-03-02')).toBe('today');
});
