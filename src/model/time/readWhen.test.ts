import { afterAll, expect, it } from 'vitest';
import { APPOINTMENTS } from '@/testing/appointments';
import { neutralTime, setClockPref } from './clockTime';
import { setTimeLocale } from './dottedTimes';
import { readWhen } from './readWhen';

afterAll(() => {
  setTimeLocale('en-US');
  setClockPref('12');
});

it.each(APPOINTMENTS)('$line ($phone, $written)', ({ phone, written, line, when }) => {
  setTimeLocale(phone);
  setClockPref(['en-US', 'en-AU'].includes(phone) ? '12' : '24');
  const { day, time, isOver } = readWhen(line, written);
  expect(isOver ? 'over' : `${day ?? '-'} ${time ? neutralTime(time) : '-'}`).toBe(when);
});
