import { todayKey } from '@/model/time/dayKey';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { readDisk, saveOnDisk } from './disk';
import { tray } from './expoNotifications';

// For a button under a notification alone, the phone draws nothing.
jest.mock('expo-router/entry', () => ({}));

const MINUTE = 60_000;

it('ticks or snoozes an item from its reminder’s buttons while the application is closed', async () => {
  const list = aChecklist('call', ['Call the bank at 00:00', 'Call Mum at 00:00']);
  const data = noteData([aNote('calls', { dayKey: todayKey(), segments: [list] })]);
  await saveOnDisk(data);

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
  const { segments } = (await readDisk())?.data.blocks.calls ?? {};
  expect(segments).toMatchObject([{ items: [{ done: true }, { done: false }] }]);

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
