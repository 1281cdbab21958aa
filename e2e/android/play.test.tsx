import { DEFAULT_SETTINGS } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { databases } from '@/platform/database';
import { useNotes } from '@/state/useNotes';
import { applyPlan } from '@/storage/database/notesDatabase';
import { planWrites } from '@/storage/database/writePlan';
import { launch } from '@/storage/launch/launch';
import { flushSaves, startPersistence } from '@/storage/persistence';
import { aChecklist, aNote, noteData } from '@/testing/notes';

// The phone starts the application for a widget or a notification, and draws nothing of it.
jest.mock('expo-router/entry', () => ({}));

const legacyStore = { get: async () => null, set: async () => {}, keys: async () => [] };

it('counts ticks for Crazy Style while the application is closed, and saves them with the notes', async () => {
  const { db } = await launch({ databases, legacyStore });
  const today = todayKey();
  const list = aChecklist('l', ['Milk', 'Bread']);
  const data = noteData([aNote('a', { dayKey: today, segments: [list] })]);
  const settings = { ...DEFAULT_SETTINGS, crazyStyle: true };
  await applyPlan(db, planWrites(null, { data, settings }));
  await db.close();

  require('@/shell/enter');
  await startPersistence();
  const { tickItems } = useNotes.getState();
  tickItems([{ blockId: 'a', itemId: 'l0', done: true }]);
  tickItems([{ blockId: 'a', itemId: 'l0', done: true }]);
  tickItems([{ blockId: 'a', itemId: 'l1', done: true }]);
  await flushSaves();

  const { db: now, state } = await launch({ databases, legacyStore });
  await now.close();
  expect(state?.settings).toMatchObject({
    crazyProgress: { ticks: 2, lists: 1 },
    crazyJar: { day: today, n: 2 },
  });
});
