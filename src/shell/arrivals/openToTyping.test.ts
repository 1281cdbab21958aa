import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { todayKey } from '@/model/time/dayKey';
import type { AppState } from '@/platform/appState/types';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { holdOpenToTyping } from '@/surfaces/arrivals/typingHold';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { AWAY_MS, type OpenToTyping, openToTyping } from './openToTyping';

const phone = vi.hoisted(() => ({ tell: (_state: AppState) => {}, started: 0 }));
vi.mock('@/platform/appState', () => ({
  onAppState: (listener: typeof phone.tell) => {
    phone.tell = listener;
    return () => {};
  },
}));
vi.mock('@/storage/persistence', () => ({ flushSaves: async () => {} }));
vi.mock('@/editor/edits/editSession', () => ({
  startBlockOnToday: () => {
    phone.started += 1;
  },
}));

const written = noteData([
  aNote('list', { dayKey: todayKey(), segments: [aChecklist('l', ['Milk'])] }),
]);
let isOnToday = true;
let typing: OpenToTyping;

/** Starts the application after that time away, with a note on Today. */
function start(awayMs: number, settings = {}): void {
  const leftAt = Date.now() - awayMs;
  const known = { ...START_STATE.settings, onboarded: true, leftAt, ...settings };
  useNotes.setState({ ...START_STATE, data: written, settings: known });
  typing = openToTyping(() => isOnToday);
}

function comeBack(afterMs: number): void {
  phone.tell('background');
  vi.advanceTimersByTime(afterMs);
  phone.tell('active');
}

beforeEach(() => {
  // In the morning, so that the user returns on the same day.
  vi.useFakeTimers({ now: new Date().setHours(9) });
  phone.started = 0;
  isOnToday = true;
  holdOpenToTyping(0);
  useUI.setState({ appLocked: false, editing: null });
});
afterEach(() => {
  typing.stop();
  vi.useRealTimers();
});

it.each([
  ['after hours away', AWAY_MS, {}, 1],
  ['after a moment away', AWAY_MS - 1000, {}, 0],
  ['who was never away', 0, { leftAt: null }, 1],
  ['who turned it off', AWAY_MS, { openToTyping: false }, 0],
  ['who is new', AWAY_MS, { onboarded: false }, 0],
])(
  'decides at the start whether to open a new note for a user %s',
  (_who, awayMs, settings, notes) => {
    start(awayMs, settings);
    // The introduction may end before it is known what started the application.
    useNotes.getState().updateSettings({ onboarded: true });
    typing.begin();
    vi.runAllTimers();
    expect(phone.started).toBe(notes);
  },
);

it('opens one note for each return after hours, unless the user came for something else', () => {
  start(0);
  typing.begin();
  comeBack(AWAY_MS - 1);
  vi.runAllTimers();
  expect(phone.started).toBe(0);
  comeBack(AWAY_MS);
  vi.runAllTimers();
  expect(phone.started).toBe(1);

  comeBack(AWAY_MS);
  typing.standAside();
  vi.runAllTimers();
  comeBack(AWAY_MS);
  holdOpenToTyping();
  vi.runAllTimers();
  isOnToday = false;
  comeBack(AWAY_MS);
  vi.runAllTimers();
  expect(phone.started).toBe(1);
});

it('waits until the application is unlocked', () => {
  useUI.setState({ appLocked: true });
  start(AWAY_MS);
  typing.begin();
  vi.runAllTimers();
  expect(phone.started).toBe(0);
  useUI.setState({ appLocked: false });
  vi.runAllTimers();
  expect(phone.started).toBe(1);
});
