import { act, renderHook } from '@testing-library/react-native';
import { AccessibilityInfo, AppState, type AppStateStatus } from 'react-native';
import '@/platform/appState';
import { nextTurn } from '@/platform/nextTurn';
import { readPhoneClock } from '@/ui/time/useClockPref';
import { useMinute } from '@/ui/time/useMinute';
import { useTodayKey } from '@/ui/time/useTodayKey';

const mockPhone = { timeZone: 'Europe/Berlin' };
jest.mock('expo-localization', () => ({
  getLocales: () => [],
  getCalendars: () => [mockPhone],
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

it('changes to the next day just after every midnight', async () => {
  jest.setSystemTime(new Date(2027, 0, 30, 22, 0));
  const { result } = await renderHook(useTodayKey);
  await pass(2 * 3_600_000 - 1);
  expect(result.current).toBe('2027-01-30');
  await pass(501);
  expect(result.current).toBe('2027-01-31');
  await pass(24 * 3_600_000);
  expect(result.current).toBe('2027-02-01');
});

it('updates the time on the full minute, unless it is switched off', async () => {
  jest.setSystemTime(new Date(2027, 0, 30, 10, 15, 42, 300));
  const running = await renderHook(() => useMinute());
  const stopped = await renderHook(() => useMinute(false));
  await pass(17_749);
  expect(running.result.current.getMinutes()).toBe(15);
  await pass(1);
  expect(running.result.current.getMinutes()).toBe(16);
  await pass(60_000);
  expect(running.result.current.getMinutes()).toBe(17);
  expect(stopped.result.current.getMinutes()).toBe(15);
});

it('tells the JavaScript engine when the time zone has changed', () => {
  const readAgain = jest.fn();
  Object.assign(globalThis.expo.modules, { VellumaryTimeZone: { readAgain } });
  readPhoneClock();
  readPhoneClock();
  expect(readAgain).not.toHaveBeenCalled();
  mockPhone.timeZone = 'Asia/Tokyo';
  readPhoneClock();
  readPhoneClock();
  expect(readAgain).toHaveBeenCalledTimes(1);
});

it('finishes long work after the user has left, although Android stops the timers', async () => {
  const [[, tell] = []] = jest.mocked(AppState.addEventListener).mock.calls;
  const go = (state: AppStateStatus) => (tell as (state: AppStateStatus) => void)(state);
  jest.spyOn(AccessibilityInfo, 'isReduceMotionEnabled').mockResolvedValue(false);
  const steps: string[] = [];
  const work = async () => {
    for (const step of ['read', 'compare', 'send']) {
      await nextTurn();
      steps.push(step);
    }
  };
  const done = work();
  await Promise.resolve();
  expect(steps).toEqual([]);
  go('background');
  await done;
  expect(steps).toEqual(['read', 'compare', 'send']);

  go('active');
  void work();
  await Promise.resolve();
  expect(steps).toHaveLength(3);
  await pass(1);
  expect(steps.length).toBeGreaterThan(3);
});
