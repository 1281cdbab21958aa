import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { flushSaves, startPersistence } from '@/storage/persistence';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { readDisk, saveOnDisk } from './disk';

// The phone starts the application for a widget or a notification, and draws nothing of it.
jest.mock('expo-router/entry', () => ({}));

it('counts ticks for Crazy Style while the application is closed, and saves them with the notes', async () => {
  const today = todayKey();
  const list = aChecklist('l', ['Milk', 'Bread']);
  const data = noteData([aNote('a', { dayKey: today, segments: [list] })]);
  await saveOnDisk(data, { crazyStyle: true });

  require('@/shell/enter');
  await startPersistence();
  const { tickItems } = useNotes.getState();
  tickItems([{ blockId: 'a', itemId: 'l0', done: true }]);
  tickItems([{ blockId: 'a', itemId: 'l0', done: true }]);
  tickItems([{ blockId: 'a', itemId: 'l1', done: true }]);
  await flushSaves();

  expect((await readDisk())?.settings).toMatchObject({
    crazyProgress: { ticks: 2, lists: 1 },
    crazyJar: { day: today, n: 2 },
  });
});
