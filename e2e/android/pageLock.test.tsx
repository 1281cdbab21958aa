import { authenticateAsync } from 'expo-local-authentication';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { useNotes } from '@/state/useNotes';
import { aNote, aPage, noteData } from '@/testing/notes';
import { goTo, holdAppState } from './comeAndGo';

jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  authenticateAsync: jest.fn(),
  getEnrolledLevelAsync: async () => 3,
}));

const data = noteData(
  [aNote('code', { pageId: 'codes', title: 'Front door 4711' })],
  [aPage('codes', { title: 'Codes', locked: true })],
);

it('hides a locked page until its owner unlocks it, and again when they leave', async () => {
  holdAppState();
  let answer = (_result: { success: true }) => {};
  jest.mocked(authenticateAsync).mockImplementation(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    useNotes.setState({ data });
    router.push('/page/codes');
  });
  await screen.findByText('This page is locked');
  expect(screen.queryByText('Front door 4711')).toBeNull();

  // An older phone asks on a screen of its own.
  await waitFor(() => expect(authenticateAsync).toHaveBeenCalled(), { timeout: 20_000 });
  await goTo('background');
  await act(() => answer({ success: true }));
  await goTo('active');
  await screen.findByText('Front door 4711');
  await fireEvent.press(screen.getByLabelText('Page options'));
  await screen.findByText('Lock page');

  await goTo('background');
  await goTo('active');
  await screen.findByText('This page is locked');
  expect(screen.queryByText('Lock page')).toBeNull();
  expect(screen.queryByText('Front door 4711')).toBeNull();
  expect(authenticateAsync).toHaveBeenCalledTimes(1);
});
