import { createEventInCalendarAsync } from 'expo-calendar/legacy';
import { File, Paths } from 'expo-file-system';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { shareAsync } from 'expo-sharing';
import { captureRef } from 'react-native-view-shot';
import { useNotes } from '@/state/useNotes';
import { aNote, aPage, noteData } from '@/testing/notes';

jest.mock('expo-calendar/legacy', () => ({ createEventInCalendarAsync: jest.fn() }));
jest.mock('expo-sharing', () => ({ isAvailableAsync: async () => true, shareAsync: jest.fn() }));
jest.mock('react-native-view-shot', () => ({ captureRef: jest.fn() }));

const date = { showOnToday: false, liveActivity: false, remind: false };
const notes = noteData(
  [aNote('yes', { title: 'Yes' })],
  [
    aPage('lake', {
      title: 'At the lake',
      date: { ...date, start: '2026-03-28', end: '2026-03-30' },
    }),
  ],
);

async function openSheet(address: '/send-copy?id=lake' | '/share-card?id=yes') {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    useNotes.setState({ data: notes });
    router.push(address);
  });
}

it('asks before it adds each further day to the phone’s calendar', async () => {
  await openSheet('/send-copy?id=lake');
  await fireEvent.press(await screen.findByText('Add to Calendar'));
  await screen.findByText(/^Add Sunday March 29\b.* too\?$/);
  await fireEvent.press(screen.getByText('Add Day'));
  await screen.findByText('Day 3 of 3');
  await fireEvent.press(screen.getByText('Stop'));

  const offered = jest.mocked(createEventInCalendarAsync).mock.calls;
  // The phone's calendar reads whole days in Greenwich.
  expect(offered.map(([event]) => event)).toMatchObject(
    [28, 29].map((day) => ({
      title: 'At the lake',
      allDay: true,
      startDate: new Date(Date.UTC(2026, 2, day)),
      endDate: new Date(Date.UTC(2026, 2, day + 1)),
      notes: 'Open in Vellumary: vellumary://page/lake',
    })),
  );
  // Else the phone would say that it is closed while it still opens.
  expect(offered[0]?.[1]).toEqual({ startNewActivityTask: false });
});

it('shares an image of a note, and deletes the temporary file', async () => {
  const taken = new File(Paths.cache, 'taken.png');
  taken.create({ intermediates: true });
  await taken.write('a picture');
  jest.mocked(captureRef).mockImplementation(async (view) => (view ? taken.uri : ''));
  await openSheet('/share-card?id=yes');
  await fireEvent.press(await screen.findByText('Share image'));
  await act(async () => {});
  const [uri = '', options] = jest.mocked(shareAsync).mock.lastCall ?? [];
  expect(options).toEqual({ mimeType: 'image/png', dialogTitle: 'Share note' });
  expect(await new File(uri).text()).toBe('a picture');
  expect(taken.exists).toBe(false);
});
