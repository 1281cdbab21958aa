import { DEFAULT_SETTINGS } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { databases } from '@/platform/database';
import { applyPlan } from '@/storage/database/notesDatabase';
import { planWrites } from '@/storage/database/writePlan';
import { launch } from '@/storage/launch/launch';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { tray } from './expoNotifications';

// For a button under a notification alone, the phone draws nothing.
jest.mock('expo-router/entry', () => ({}));

const legacyStore = { get: async () => null, set: async () => {}, keys: async () => [] };
const MINUTE = 60_000;

/** The notes on the phone's disk, as the next start would find them. */
async function onDisk() {
  const { db, state } = await launch({ databases, legacyStore });
  await db.close();
  return state?.data.blocks.calls?.segments;
}

it('ticks or snoozes an item from its reminder’s buttons while the application is closed', async () => {
  const { db } = await launch({ databases, legacyStore });
  const list = aChecklist('call', ['Call the bank at 00:00', 'Call Mum at 00:00']);
  const data = noteData([aNote('calls', { dayKey: todayKey(), segments: [list] })]);
  await applyPlan(db, planWrites(null, { data, settings: DEFAULT_SETTINGS }));
  await db.close();

  require('@/shell/enter');
  const rung = (itemId: string) => ({
    identifier: `item:${itemId}`,
    content: { data: { at: 1, blockId: 'calls', segId: 'call', itemId } },
    trigger: null,
  });
  // Pressed one right after the other, while the notes are still being opened.
  await Promise.all([
    tray.press(rung('call0'), 'item-done'),
    tray.press(rung('call1'), 'item-snooze'),
  ]);
  expect(tray.dismissed.sort()).toEqual(['item:call0', 'item:call1']);
  expect(tray.answer).toBeNull();
  expect(await onDisk()).toMatchObject([{ items: [{ done: true }, { done: false }] }]);

  expect([...tray.scheduled.keys()]).toEqual(['item:call1']);
  const again = tray.scheduled.get('item:call1');
  expect(again).toMatchObject({
    content: { title: 'Call Mum at 00:00', categoryIdentifier: 'item-reminder', sound: true },
    trigger: { type: 'date', channelId: 'reminders' },
  });
  const wait = Number(again?.content.data?.at) - Date.now();
  expect(Math.abs(wait - 10 * MINUTE)).toBeLessThan(MINUTE);

  // When the time zone changes, the application schedules all notifications again.
  tray.scheduled.clear();
  const readAgain = jest.fn();
  Object.assign(globalThis.expo.modules, { VellumaryTimeZone: { readAgain } });
  await tray.wake({});
  expect(readAgain).toHaveBeenCalled();
  expect([...tray.scheduled.keys()]).toEqual(['item:call1']);
});
