import { describe, expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import { findDates, resolveDate } from './foundDates';

describe('date phrases in free text', () => {
  it.each([
    ['Today, tonight, TMRW or tmr', ['Today', 'tonight', 'TMRW', 'tmr']],
    ['The sun is out and we sat', []],
    ['next mon, next monday', ['next monday']],
    ['Sun 5 May', ['Sun', '5 May']],
    ['thurs, Thur, satur, wednesday', ['thurs', 'Thur', 'satur', 'wednesday']],
    ['You may 5 times, May 5, 5 may', ['May 5', '5 may']],
    ['1st sept, July 22nd, 32 May, 0 Jan', ['1st sept', 'July 22nd']],
    ['Fridays, yesterday, 5 marching bands', []],
  ])('%j', (text, expected) => {
    expect(findDates(text).map(({ start, end }) => text.slice(start, end))).toEqual(expected);
  });
});

inTimeZones(() => {
  const wednesday = () => new Date(2026, 2, 4, 10);
  const at = (date: Date | null) =>
    date && [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()].join(' ');

  it.each([
    ['tonight', '3 4 0 0'],
    ['Tomorrow', '3 5 0 0'],
    ['Friday', '3 6 0 0'],
    ['next Friday', '3 6 0 0'],
    ['Wednesday', '3 4 0 0'],
    ['Next Wednesday', '3 11 0 0'],
    ['this Wednesday', '3 4 0 0'],
  ])('%s is a day from today on', (text, expected) => {
    const dates = findDates(text).map((phrase) => at(resolveDate(phrase, wednesday())));
    expect(dates).toEqual([expected]);
  });

  it('takes a date of the past for next year', () => {
    const years = findDates('4 March, 3 March, Feb 31').map((phrase) => {
      const date = resolveDate(phrase, wednesday());
      return [date.getFullYear(), date.getMonth(), date.getDate()];
    });
    expect(years).toEqual([
      [2026, 2, 4],
      [2027, 2, 3],
      [2027, 2, 3],
    ]);
  });
});
