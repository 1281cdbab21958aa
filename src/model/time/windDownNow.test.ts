import { expect, it } from 'vitest';
import { windDownNow } from './windDownNow';

const DAY = '2026-03-02';
const at = (clock: string) => new Date(`${DAY}T${clock}`);

it.each([
  ['21:00', ['21:00', '23:59'], ['00:00', '20:59']],
  ['7:30', ['07:30', '23:59'], ['00:10', '07:29']],
  ['00:30', ['00:30', '05:59'], ['00:29', '06:00', '12:00', '23:59']],
  ['0:00', ['00:00', '05:59'], ['06:00', '21:00']],
  ['9pm', [], ['21:30']],
  ['', [], ['00:00', '21:30']],
])('winds down from %s', (time, during, outside) => {
  const isOn = (clock: string) => windDownNow({ on: true, time, dismissed: null }, at(clock), DAY);
  expect(during.filter((clock) => !isOn(clock))).toEqual([]);
  expect(outside.filter(isOn)).toEqual([]);
});

it('is off when the user has switched it off, or dismissed it for this day', () => {
  const wind = { on: true, time: '21:00', dismissed: '2026-03-01' };
  expect(windDownNow(wind, at('22:00'), DAY)).toBe(true);
  expect(windDownNow({ ...wind, dismissed: DAY }, at('22:00'), DAY)).toBe(false);
  expect(windDownNow({ ...wind, on: false }, at('22:00'), DAY)).toBe(false);
});
