import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ACHIEVEMENTS } from '@/model/play/achievements';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote } from '@/testing/notes';
import { recordListDone } from './recordListDone';

vi.mock('@/ui/haptics', () => ({ notificationAsync: async () => {} }));
vi.mock('@/platform/appState', () => ({ currentAppState: () => 'active' }));
vi.mock('@/voice/say', () => ({ say: () => 'All quests complete' }));
vi.mock('@/ui/timing/onceSeen', () => ({ onceSeen: (run: () => void) => run() }));

beforeEach(() => void vi.useFakeTimers({ now: new Date(2027, 0, 31, 15) }));
afterEach(() => void vi.useRealTimers());

it('announces a combo after the theme’s toast for the finished list', () => {
  const { settings, updateSettings } = useNotes.getState();
  const crazyProgress = { ...settings.crazyProgress, xp: 1000, lastListAt: Date.now(), combo: 1 };
  updateSettings({ crazyStyle: true, crazyProgress });
  vi.advanceTimersByTime(4 * 60_000);
  useUI.getState().showToast({ kind: 'fun', message: 'All quests complete', durationMs: 2200 });
  recordListDone(aNote('a', { createdAt: 0 }));
  vi.advanceTimersByTime(1400);
  const { toast, queued } = useUI.getState();
  expect([toast, ...queued].map((one) => one?.message)).toEqual([
    'All quests complete',
    '🔗 COMBO ×2! +100 XP',
  ]);
});

/** Finishes a list, which is enough for the next level. */
function reachLevel2(): void {
  const { settings, updateSettings } = useNotes.getState();
  const earned = Object.fromEntries(ACHIEVEMENTS.map(({ id }) => [id, 1]));
  const crazyProgress = { ...settings.crazyProgress, earned, xp: 60, lastListAt: null };
  updateSettings({ crazyStyle: true, crazyProgress });
  useUI.setState({ toast: null, queued: [] });
  recordListDone(aNote('a', { createdAt: 0 }));
}

it('announces a new level by its own title, even if the next one was reached before the toast', () => {
  reachLevel2();
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ crazyProgress: { ...settings.crazyProgress, xp: 1000 } });
  vi.advanceTimersByTime(1400);
  expect(useUI.getState().toast?.message).toBe('⬆️ LEVEL 2: TICK APPRENTICE');
});

it('announces a new level only after the user has stopped writing', () => {
  reachLevel2();
  useUI.getState().startEditing({ blockId: 'b', dayKey: '2027-01-31' });
  vi.advanceTimersByTime(60_000);
  expect(useUI.getState().toast).toBeNull();
  useUI.getState().stopEditing();
  vi.advanceTimersByTime(1000);
  expect(useUI.getState().toast?.message).toBe('⬆️ LEVEL 2: TICK APPRENTICE');
});
