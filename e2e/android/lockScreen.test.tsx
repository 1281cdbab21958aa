import { fireEvent, screen, waitFor } from 'expo-router/testing-library';
import { todayKey } from '@/model/time/dayKey';
import { useUI } from '@/state/useUI';
import { liveEndsAt } from '@/surfaces/lockScreen/liveChecklist';
import { aChecklist, aNote } from '@/testing/notes';
import { tray } from './expoNotifications';
import { renderDay } from './renderDay';

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

it('offers to put a shopping list on the lock screen, and takes it off again', async () => {
  const list = (id: string, title: string) =>
    aNote(id, {
      dayKey: todayKey(),
      title,
      segments: [aChecklist(id, ['Milk', 'Bread', 'Salt'])],
    });
  await renderDay(todayKey(), [list('a', 'Groceries'), list('b', 'Plans')]);
  await press('Add this list to the Lock Screen');
  expect(await screen.findByText('0 of 3 done · until midnight')).toBeTruthy();
  expect([...tray.shown.values()]).toMatchObject([
    {
      content: {
        title: 'Groceries',
        body: 'Milk\nBread\nSalt\n0 of 3 done',
        sticky: true,
        // Native code reads this (see `withNoticeEnds`).
        data: { until: liveEndsAt(Date.now()) },
      },
      trigger: { channelId: 'lock-screen' },
    },
  ]);
  expect(tray.buttons.get('lock-screen')).toEqual(['✓ Milk', '✓ Bread', '✓ Salt']);
  expect(useUI.getState().toast?.message).toBe('Following on the Lock Screen');

  await press('Stop showing on the Lock Screen');
  await waitFor(() => expect([...tray.shown.keys()]).toEqual([]));
  await press('No thanks');
  expect(await screen.findByText('Changed your mind later?')).toBeTruthy();
  await press('Got it');
  expect(screen.queryByText('Changed your mind later?')).toBeNull();
});
