import { expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import { showMoment } from './clockTime';
import { asShownAt } from './utcOffset';

inTimeZones(() => {
  it.each([
    ['2027-03-19T19:10Z', 13 * 60, '08:10'],
    ['2027-03-14T06:30Z', -5 * 60, '01:30'],
    ['2027-03-14T07:30Z', -4 * 60, '03:30'],
    ['2027-03-14T07:50Z', -8 * 60, '23:50'],
  ])('shows %s as a clock %d minutes ahead of UTC does', (moment, utcOffset, shown) => {
    expect(showMoment(asShownAt(Date.parse(moment), utcOffset), '24')).toBe(shown);
  });
});
