import 'expo-router/testing-library';
import { playPulls } from '@/brand/tricks/playPulls';
import type { Settings } from '@/model/settings';
import { tellOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';

const felt: string[] = [];
jest.mock('@/platform/haptics', () => ({
  impact: (strength: string) => felt.push(strength),
  notify: (notice: string) => felt.push(`${notice}!`),
  selection: () => felt.push('tick'),
}));

// Nothing moves here. Reanimated's stand-in can't set what every view shares.
jest.mock('@/brand/tricks/moves', () => {
  const value = { set: () => {} };
  const names = ['todayPull', 'slingTension', 'slingShake', 'slingFling', 'slingOrbit'];
  return Object.fromEntries(names.map((name) => [name, value]));
});

let stop: () => void;
beforeEach(() => {
  jest.useFakeTimers();
  felt.length = 0;
  stop = playPulls();
});
afterEach(() => {
  stop();
  jest.useRealTimers();
});

const wear = (settings: Partial<Settings>) =>
  useNotes.setState({ settings: { ...useNotes.getInitialState().settings, ...settings } });

/** What is felt while a pull is held for so long. */
function pull(distance: number, held: number): readonly string[] {
  tellOf('pulled', distance);
  jest.advanceTimersByTime(held);
  return felt.splice(0);
}

it('vibrates more and more strongly while the user holds a pull, and once when they let go', () => {
  wear({});
  expect(pull(100, 2900)).toEqual([]);
  const buzzes = pull(100, 2500);
  expect([...new Set(buzzes)]).toEqual(['light', 'medium', 'heavy']);
  tellOf('letGo', 100);
  expect(felt).toEqual(['success!']);
});

it.each<[string, () => void]>([
  ['another screen opens', () => tellOf('screenOpened', '/settings')],
  ['the list is back at its top', () => tellOf('pulled', 5)],
  ['the application stops playing', () => stop()],
])('stops vibrating when %s', (_, end) => {
  wear({});
  expect(pull(100, 4000)).not.toEqual([]);
  end();
  felt.length = 0;
  jest.advanceTimersByTime(10_000);
  expect(felt).toEqual([]);
});

it.each<[string, Partial<Settings>, number]>([
  ['a short pull', {}, 50],
  ['a long pull without fun extras', { funExtras: false }, 100],
])('doesn’t vibrate for %s', (_, settings, distance) => {
  wear(settings);
  expect(pull(distance, 10_000)).toEqual([]);
});
