import { afterAll, expect, it } from 'vitest';
import { setPhoneLocale } from '@/model/text/phoneLocale';
import { APPOINTMENTS } from '@/testing/appointments';
import { neutralTime, setClockPref } from './clockTime';
import { readWhen } from './readWhen';

afterAll(() => {
  setPhoneLocale('en-US');
  setClockPref('12');
});

it.each(APPOINTMENTS)('$line ($phone, $written)', ({ phone, written, line, when }) => {
  setPhoneLocale(phone);
  setClockPref(['en-US', 'en-AU'].includes(phone) ? '12' : '24');
  const { day, time, isOver } = readWhen(line, written);
  expect(isOver ? 'over' : `${day ?? '-'} ${time ? neutralTime(time) : '-'}`).toBe(when);
});
