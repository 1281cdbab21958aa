import { expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import { reminderMoment } from './reminderMoment';

const wednesday = () => new Date(2026, 2, 4, 10);
const at = (date: Date | null) =>
  date && [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()].join(' ');

inTimeZones(() => {
  it('reminds at the time and day an item names, if that is still to come', () => {
    const remind = (text: string, day = wednesday()) => at(reminderMoment(text, day, wednesday()));
    expect(remind('Call mum 9am')).toBeNull();
    expect(remind('Call mum 10am')).toBeNull();
    expect(remind('Call mum at 10:01')).toBe('3 4 10 1');
    expect(remind('Call mum tomorrow 9am')).toBe('3 5 9 0');
    expect(remind('Call mum tommorow 9am')).toBe('3 5 9 0');
    expect(remind('Call mum tomorrow')).toBeNull();
    expect(remind('Report by 3pm, dentist tomorrow 18:00')).toBe('3 4 15 0');
    expect(remind('Dentist tomorrow, at the mall 18:00 to 19:00')).toBe('3 5 18 0');
    expect(remind('Swim 5-6pm')).toBe('3 4 17 0');
    expect(remind('17 – 18:30 football')).toBe('3 4 17 0');
    expect(remind('Lunch 11–1pm tomorrow')).toBe('3 5 11 0');
    expect(remind('Platform 3 - 10:30')).toBe('3 4 10 30');
    expect(remind('Lunch the day after tomorrow at noon')).toBe('3 6 12 0');
    // The clocks change on the night before one of these days in every zone of this test.
    for (const [month, day] of [
      [2, 8],
      [2, 29],
      [3, 5],
      [9, 4],
      [9, 25],
      [10, 1],
    ] as const) {
      expect(remind('Breakfast 7:30', new Date(2026, month, day, 12))).toBe(
        `${month + 1} ${day} 7 30`,
      );
    }
  });
});

it.each([
  ['dentist fri 11am', '3 6 11 0'],
  ['dentist next wed 10-11am', '3 11 10 0'],
  ['11am: dentist, thurs', '3 5 11 0'],
  ['11am dentist', '3 4 11 0'],
  ['11am, tues', '3 10 11 0'],
  ['Rent on the 5th at 9am', '3 5 9 0'],
  ['9am rent on the 1st', '4 1 9 0'],
  ['11am sun cream', '3 4 11 0'],
  ['Watch the sun at noon', '3 4 12 0'],
  ['The 5th floor at noon', '3 4 12 0'],
])('takes what stands beside a time for its day: %s', (text, expected) => {
  expect(at(reminderMoment(text, wednesday(), wednesday()))).toBe(expected);
});
