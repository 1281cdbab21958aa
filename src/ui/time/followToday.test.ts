import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { followToday } from './followToday';

vi.mock('@/platform/appState', () => ({ onAppState: () => () => {} }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

const SECOND = 1000;
const HOUR = 3600 * SECOND;

/** Collects the days that `followToday` reports, without repetitions. */
function listen() {
  const days: string[] = [];
  const stop = followToday((day) => day !== days.at(-1) && days.push(day));
  return { days, stop };
}

it.each([
  ['an ordinary night', 'Europe/Berlin', '2026-02-28T22:59:59Z', '2026-03-01'],
  ['a leap day', 'Europe/Berlin', '2028-02-28T22:59:59Z', '2028-02-29'],
  ['a night whose midnight is left out', 'Africa/Cairo', '2026-04-23T21:59:59Z', '2026-04-24'],
  ['a night whose last hour comes twice', 'Africa/Cairo', '2026-10-29T21:59:59Z', '2026-10-30'],
])('changes the day in %s', (_, timeZone, lastSecond, next) => {
  vi.stubEnv('TZ', timeZone);
  vi.setSystemTime(new Date(lastSecond).getTime() - 25 * HOUR);
  const { days, stop } = listen();
  vi.advanceTimersByTime(25 * HOUR);
  expect(days.at(-1)).not.toBe(next);
  vi.advanceTimersByTime(2 * SECOND);
  expect(days.at(-1)).toBe(next);
  stop();
});

it('follows a change of the time zone to the day before, and back', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  vi.setSystemTime('2026-03-02T06:00:00Z');
  const { days, stop } = listen();
  const travel = (to: string) => {
    vi.stubEnv('TZ', to);
    vi.advanceTimersByTime(60 * SECOND);
  };
  travel('Pacific/Honolulu');
  travel('Pacific/Auckland');
  stop();
  vi.advanceTimersByTime(24 * HOUR);
  expect(days).toEqual(['2026-03-01', '2026-03-02']);
});
