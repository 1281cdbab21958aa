import { expect, it, vi } from 'vitest';
import { tellOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';
import { whileIdle } from './whileIdle';

vi.mock('@/platform/appState', () => ({
  currentAppState: () => 'active',
  onAppState: () => () => {},
}));

it('runs while the user isn’t writing, also if it changes the screen itself', () => {
  const told: string[] = [];
  const tell = (what: string) => {
    told.push(what);
    useUI.setState({ dvd: !useUI.getState().dvd });
  };
  const end = whileIdle(() => {
    tell('start');
    return () => tell('stop');
  });
  useUI.setState({ editing: { blockId: 'a', dayKey: '2027-01-31' } });
  useUI.setState({ editing: null });
  end();
  expect(told).toEqual(['start', 'stop', 'start', 'stop']);
});

it('stops two minutes after the last touch, and starts again with the next', () => {
  vi.useFakeTimers();
  let runs = false;
  const end = whileIdle(() => {
    runs = true;
    return () => {
      runs = false;
    };
  });
  const runsAfter = (seconds: number) => {
    vi.advanceTimersByTime(1000 * seconds);
    return runs;
  };
  expect(runsAfter(100)).toBe(true);
  tellOf('touched');
  expect(runsAfter(100)).toBe(true);
  expect(runsAfter(30)).toBe(false);
  tellOf('touched');
  expect(runs).toBe(true);
  end();
  tellOf('touched');
  expect(runs).toBe(false);
  vi.useRealTimers();
});
