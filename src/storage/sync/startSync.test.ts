import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { AppState } from '@/platform/appState/types';
import { tellOf } from '@/state/happenings';
import { startSyncing } from './startSync';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function start() {
  const tell: Record<string, (state?: never) => void> = {};
  const listen = (name: string) => (listener: (state: never) => void) => {
    tell[name] = listener as (state?: never) => void;
    return () => {
      delete tell[name];
    };
  };
  const phone = { isOn: true, isEditing: false, state: 'active' as AppState, passes: 0 };
  const stop = startSyncing({
    sync: async () => {
      phone.passes += 1;
    },
    isOn: () => phone.isOn,
    isEditing: () => phone.isEditing,
    onOwnChange: listen('change'),
    onAppState: listen('state'),
    currentAppState: () => phone.state,
  });
  const passesIn = (ms: number) => {
    const before = phone.passes;
    vi.advanceTimersByTime(ms);
    return phone.passes - before;
  };
  const go = (state: AppState) => {
    phone.state = state;
    tell.state?.(state as never);
  };
  return { phone, stop, passesIn, go, tell: (name: string) => tell[name]?.() };
}

it('syncs soon after the start and each change, and once a minute in between', () => {
  const { passesIn, tell, stop } = start();
  expect(passesIn(500)).toBe(1);
  tell('change');
  expect(passesIn(3000)).toBe(0);
  tellOf('editEnded', 'a');
  expect(passesIn(1499)).toBe(0);
  expect(passesIn(1)).toBe(1);
  expect(passesIn(60_000 - 5000)).toBe(1);
  expect(passesIn(120_000)).toBe(2);
  tell('change');
  stop();
  expect(passesIn(120_000)).toBe(0);
});

it('syncs at once when the application is left, and not while it is away', () => {
  const { passesIn, go, phone } = start();
  passesIn(1000);
  go('background');
  expect(phone.passes).toBe(2);
  expect(passesIn(120_000)).toBe(0);
  go('active');
  expect(passesIn(300)).toBe(1);
});

it('waits until the user leaves the note or the application', () => {
  const { passesIn, go, tell, phone } = start();
  passesIn(1000);
  phone.isEditing = true;
  tell('change');
  expect(passesIn(300_000)).toBe(0);
  go('background');
  expect(phone.passes).toBe(2);
  go('active');
  tell('change');
  phone.isEditing = false;
  tellOf('editEnded', 'a');
  expect(passesIn(1500)).toBe(1);
});

it('does nothing while syncing is off', () => {
  const { passesIn, tell, go, phone } = start();
  phone.isOn = false;
  tell('change');
  go('background');
  go('active');
  expect(passesIn(120_000)).toBe(0);
});
