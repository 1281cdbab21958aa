import { expect, it } from 'vitest';
import { settleLog, settleTimeline } from './settleTimes';

const at = (hours: number, minutes = 0) => new Date(2027, 2, 10, hours, minutes).getTime();

it.each([
  // The first time is the last one before now, also across midnight.
  [at(14), ['9:30', '1:15'], ['09:30', '13:15']],
  [at(22), ['9:30', '9:45'], ['21:30', '21:45']],
  [at(0, 10), ['11:50', '12:05'], ['23:50', '00:05']],
  // One time that only the 24-hour clock has speaks for all.
  [at(22), ['9:30', '13:15'], ['09:30', '13:15']],
  [at(14), ['9:30pm', 'later', ''], ['21:30', 'later', '']],
])('settles a log typed at %d', (now, typed, settled) => {
  expect(settleLog(typed, now, '12')).toEqual(settled);
});

it('settles a timeline in one clock, unless it would run backward', () => {
  expect(settleTimeline(['9:00', '23:00'], at(14), '12')).toEqual(['09:00', '23:00']);
  expect(settleTimeline(['12:30', '3:15', '19:00'], at(9), '12')).toEqual([
    '12:30',
    '15:15',
    '19:00',
  ]);
});
