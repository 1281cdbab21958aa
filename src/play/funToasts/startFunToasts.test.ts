import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { makeTextSegment } from '@/model/notes/makeBlock';
import { tellOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';
import { startFunToasts } from './startFunToasts';

const { hear } = vi.hoisted(() => ({ hear: vi.fn(async () => {}) }));
vi.mock('@/storage/cloudSync', () => ({ syncNow: hear }));
vi.mock('@/platform/appState', () => ({
  currentAppState: () => 'active',
  onAppState: () => () => {},
}));
vi.mock('@/ui/haptics', () => ({
  impactAsync: async () => {},
  notificationAsync: async () => {},
  gemSignature: () => {},
}));

const CHRISTMAS = 'The Christmas theme is here for 6 days, in Settings › Theme';
const toast = () => useUI.getState().toast?.message;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 11, 20, 9) });
  useNotes.getState().updateSettings({ installedAt: Date.now(), syncProvider: 'google' });
});
afterEach(() => vi.useRealTimers());

it('shows a toast on the first of two devices, and not again on the second', async () => {
  const stopFirst = startFunToasts();
  expect(toast()).toBeUndefined();
  await vi.advanceTimersByTimeAsync(0);
  expect(toast()).toBe(CHRISTMAS);
  stopFirst();

  const { funSeen } = useNotes.getState().settings;
  useNotes.getState().updateSettings({ funSeen: [] });
  useUI.setState({ toast: null });
  hear.mockImplementation(async () => useNotes.getState().updateSettings({ funSeen }));
  const stopSecond = startFunToasts();
  await vi.advanceTimersByTimeAsync(0);
  expect(toast()).toBeUndefined();
  stopSecond();
});

it('hides playful toasts while the user writes, and shows the rest afterwards', async () => {
  const stop = startFunToasts();
  const { showToast, startEditing, stopEditing } = useUI.getState();
  showToast({ kind: 'smart', message: 'Made it a checklist', durationMs: 5000 });
  for (const message of ['Hi back', 'Big spender'])
    showToast({ kind: 'fun', message, durationMs: 1 });
  useUI.getState().dismissToast(useUI.getState().toast?.id ?? 0);
  expect(toast()).toBe('Hi back');

  startEditing({ blockId: 'a', dayKey: '2026-12-20' });
  tellOf('editBegun', 'a');
  expect(toast()).toBeUndefined();
  stopEditing();
  await vi.advanceTimersByTimeAsync(100);
  expect(toast()).toBe('Big spender');
  stop();
});

it('throws confetti for a birthday, also if Smart Format makes the name bold', async () => {
  const greeting = (words: string) =>
    noteData([aNote('a', { dayKey: '2026-12-20', segments: [makeTextSegment(words)] })]);
  useNotes.setState({ data: greeting('') });
  const stop = startFunToasts();
  const { startEditing, stopEditing, confetti } = useUI.getState();
  startEditing({ blockId: 'a', dayKey: '2026-12-20' });
  useNotes.setState({ data: greeting('Happy birthday Sam') });
  stopEditing();
  useNotes.setState({ data: greeting('Happy birthday **Sam**') });
  await vi.advanceTimersByTimeAsync(100);
  expect(useUI.getState().confetti).toBe(confetti + 1);
  stop();
});
