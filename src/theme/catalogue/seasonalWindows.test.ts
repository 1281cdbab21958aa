import { describe, expect, it } from 'vitest';
import { parseDayKey } from '@/model/time/dayKey';
import { holidaysOn, seasonalPick, seasonFor, thanksgiving, windowOn } from './seasonalWindows';

describe('the holidays of a day', () => {
  it.each([
    ['2026-10-31', 'muertos halloween spookyseason'],
    ['2026-10-20', 'spookyseason'],
    ['2026-12-15', 'christmas sleighallday'],
    ['2026-03-17', 'stpatricks ramadan'],
    ['2030-12-26', 'boxingday kwanzaa hanukkah ramadan'],
    ['2028-01-01', 'kwanzaa newyear hanukkah'],
    ['2032-12-04', 'hanukkah sleighallday ramadan'],
    ['2033-01-03', 'newyear ramadan'],
    ['2036-01-02', 'newyear hanukkah'],
    ['2026-07-05', ''],
  ])('are, on %s, the shortest first: %s', (day, ids) => {
    expect(holidaysOn(day).join(' ')).toBe(ids);
  });

  it('finds the window that holds the day, over the end of the year', () => {
    expect(windowOn('hanukkah', '2028-01-01')).toMatchObject({ from: '2027-12-24' });
    expect(windowOn('july4', '2026-07-05')).toBeUndefined();
  });

  it('finds the fourth Thursday of November', () => {
    expect([2026, 2030].map(thanksgiving)).toEqual(['2026-11-26', '2030-11-28']);
    expect(windowOn('thanksgiving', '2030-12-01')).toMatchObject({ from: '2030-11-25' });
  });
});

it.each([
  ['2026-10-31', 'muertos'],
  ['2026-11-03', 'halloween'],
  ['2026-12-03', 'winter'],
  ['2026-12-20', 'christmas'],
  ['2026-12-26', 'boxingday'],
  ['2026-12-27', 'kwanzaa'],
  ['2027-01-02', 'newyear'],
  ['2026-10-15', 'autumn'],
])('on %s, the seasonal mix has the theme of %s', (day, theme) => {
  expect(seasonalPick(day, parseDayKey(day))).toBe(theme);
});

it('reverses the seasons south of the equator', () => {
  const july = new Date(2026, 6, 10);
  expect([undefined, 'de', 'au', 'AU'].map((region) => seasonFor(july, region))).toEqual([
    'summer',
    'summer',
    'winter',
    'winter',
  ]);
  expect(seasonFor(new Date(2026, 2, 1), 'NZ')).toBe('autumn');
});
