import { describe, expect, it } from 'vitest';
import type { ClockPref } from './clockTime';
import { neutralLabel, neutralTimeline } from './neutralLabel';

const at = (hours: number, minutes = 0) => new Date(2026, 4, 5, hours, minutes);

describe('neutralLabel', () => {
  it.each([
    ['7pm', '19:00'],
    ['7:30 P.M.', '19:30'],
    ['7.30PM', '19:30'],
    [' 7 a.m. ', '07:00'],
    ['12am', '00:00'],
    ['12pm', '12:00'],
    ['12:30am', '00:30'],
    ['0:30', '00:30'],
    ['09.15', '09:15'],
    ['Noon', '12:00'],
    ['midnight', '00:00'],
    ['9:30 Uhr', '09:30'],
    ['13-15 Uhr', '13:00-15:00'],
  ])('settles %j to %j', (typed, settled) => {
    expect(neutralLabel(typed, at(14), '12')).toBe(settled);
    expect(neutralLabel(typed, at(14), '24')).toBe(settled);
  });

  it.each([
    ...['7', '13', '0', '7  pm', '13pm', '24:00', '7:75'],
    ...['Mon 3', 'Doors', '', '9-5', '-', '9-'],
  ])('leaves %j as typed', (typed) => {
    expect(neutralLabel(typed, at(14), '12')).toBe(typed);
    expect(neutralLabel(typed, at(14), '24')).toBe(typed);
  });

  it.each<[string, Date, ClockPref, string, number?]>([
    ['10:30', at(14), '12', '22:30'],
    ['10:30', at(14), '24', '10:30'],
    ['10:30', at(14), '12', '10:30', 8],
    ['12:15', at(9), '12', '12:15'],
    ['12:15', at(9), '12', '00:15', 0],
    ['9:30', at(9, 30), '12', '09:30'],
    ['9:30', at(9, 31), '12', '21:30'],
  ])('reads %s, typed at %s on the %s-hour clock, as %s', (typed, now, pref, settled, previous) => {
    const start = previous === undefined ? undefined : { hours: previous, minutes: 0 };
    expect(neutralLabel(typed, now, pref, start)).toBe(settled);
  });

  it.each([
    ['9-5pm', '09:00-17:00'],
    ['7-9pm', '19:00-21:00'],
    ['11-1pm', '11:00-13:00'],
    ['10-11:30am', '10:00-11:30'],
    ['9am – 10:15', '09:00–10:15'],
    ['noon–2pm', '12:00–14:00'],
    ['noon-1:30', '12:00-13:30'],
    ['11pm-1:00', '23:00-01:00'],
    ['8pm-12:30', '20:00-00:30'],
    ['7pm-9:30', '19:00-21:30'],
    ['10-2am', '22:00-02:00'],
    ['10-midnight', '22:00-00:00'],
    ['9:00-22:00', '09:00-22:00'],
  ])('settles the range %s to %s on either clock', (typed, settled) => {
    expect(neutralLabel(typed, at(14), '12')).toBe(settled);
    expect(neutralLabel(typed, at(14), '24')).toBe(settled);
  });

  it('takes a range of plain digits as written on the 24-hour clock', () => {
    expect(neutralLabel('10-11:30', at(14), '24')).toBe('10:00-11:30');
    expect(neutralLabel('1:00-3:30', at(14), '24')).toBe('01:00-03:30');
    expect(neutralLabel('10-11:30', at(14), '12')).toBe('22:00-23:30');
  });
});

describe('neutralTimeline', () => {
  it.each([
    ['the hours to come', at(14), ['9:00', '10:00'], ['21:00', '22:00']],
    ['a later label that says evening', at(14), ['9:00', '8:00pm'], ['09:00', '20:00']],
    [
      'a morning whose evening reading would run past midnight',
      at(10),
      ['9:00-9:45', '9:45-10:30', '11:00-12:00'],
      ['09:00-09:45', '09:45-10:30', '11:00-12:00'],
    ],
    ['a night', at(14), ['8pm-10:00', '11:00-1:00'], ['20:00-22:00', '23:00-01:00']],
    ['a day that ends after midnight', at(14), ['9:00', '8pm-1am'], ['09:00', '20:00-01:00']],
    [
      'other words between times',
      at(8),
      ['Doors', '9:30', '', '1:00'],
      ['Doors', '09:30', '', '13:00'],
    ],
  ])('reads %s', (_, now, typed, settled) => {
    expect(neutralTimeline(typed, now, '12')).toEqual(settled);
  });
});
