import { authenticateAsync } from 'expo-local-authentication';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { BackHandler, DeviceEventEmitter } from 'react-native';
import { useNotes } from '@/state/useNotes';
import { startPersistence } from '@/storage/persistence';
import { aNote, aPage, noteData } from '@/testing/notes';
import { ask } from '@/ui/dialog/dialog';
import { goTo, holdAppState } from './comeAndGo';
import { saveOnDisk } from './disk';

jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  authenticateAsync: jest.fn(),
  cancelAuthenticate: async () => {},
  getEnrolledLevelAsync: async () => 3,
  supportedAuthenticationTypesAsync: async () => [1],
}));

const answers: ((result: { success: boolean }) => void)[] = [];
const answer = (success: boolean) => act(() => answers.at(-1)?.({ success }));

// The router's own test kit stops the clock.
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

const secret = () => screen.queryByText('Front door 4711');
const unlock = () => screen.findByRole('button', { name: 'Unlock with fingerprint' });

beforeAll(async () => {
  const data = noteData(
    [aNote('code', { pageId: 'codes', title: 'Front door 4711' })],
    [aPage('codes', { title: 'Codes', locked: true })],
  );
  await saveOnDisk(data, { onboarded: true, lockRuvo: true });
  holdAppState();
  jest
    .mocked(authenticateAsync)
    .mockImplementation(() => new Promise((resolve) => answers.push(resolve as never)));
});

it('shows nothing of a locked application until its owner unlocks it', async () => {
  // The application was started for a widget first, which had it open the notes.
  await startPersistence();
  await renderRouter('./src/app', { initialUrl: '/page/codes' });
  await unlock();
  expect(useNotes.getState().hydrated).toBe(true);
  expect(secret()).toBeNull();
  // The page has a lock too, which waits for its turn.
  await pass(3000);
  expect(answers).toHaveLength(1);

  // A question lies above everything that the application draws.
  await act(() => void ask('Delete “Codes”?', '', [{ label: 'Delete' }]));
  const leave = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {});
  await pass(1);
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(leave).toHaveBeenCalled();
  await answer(false);
  await screen.findByText('Your notes are safe and sound');
  expect(screen.queryByText('Delete “Codes”?')).toBeNull();

  // This question is lost, and the next one is asked on a screen that covers the application.
  await fireEvent.press(await unlock());
  await waitFor(() => expect(answers).toHaveLength(2));
  await pass(1100);
  await fireEvent.press(await unlock());
  await waitFor(() => expect(answers).toHaveLength(3));
  await goTo('background');
  await answer(true);
  await goTo('active');
  await fireEvent.press(await screen.findByText('Delete'));
  await waitFor(() => expect(answers).toHaveLength(4));
  await answer(true);
  await waitFor(() => expect(secret()).toBeTruthy());

  await goTo('background');
  await goTo('active');
  await unlock();
  expect(secret()).toBeNull();
  expect(answers).toHaveLength(4);
});
