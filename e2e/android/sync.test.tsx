import { Directory, File, Paths } from 'expo-file-system';
import { authenticateAsync } from 'expo-local-authentication';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { openGoogleAccount } from '@/platform/googleAccount';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { createCloud } from '@/testing/cloud';
import { aNote, aPage, noteData } from '@/testing/notes';

jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  authenticateAsync: jest.fn(async () => ({ success: true })),
  getEnrolledLevelAsync: async () => 3,
}));
jest.mock('@/platform/build', () => ({
  BUILD: { googleClientId: 'id.apps.example', sentryDsn: null },
}));
jest.mock('@react-native-google-signin/google-signin', () => {
  const user = { user: { email: 'ada@example.com' } };
  // As on a phone: it believes in a token until told otherwise, and answers only the last who asks.
  let token = 'ended';
  let refuse = (_error: Error) => {};
  const getTokens = () =>
    new Promise((resolve, reject) => {
      refuse(new Error('ASYNC_OP_IN_PROGRESS'));
      refuse = reject;
      Promise.resolve().then(() => resolve({ accessToken: token }));
    });
  return {
    GoogleSignin: {
      configure: jest.fn(),
      hasPlayServices: async () => true,
      signIn: async () => ({ type: 'success', data: user }),
      signOut: async () => null,
      getCurrentUser: () => user,
      getTokens,
      clearCachedAccessToken: async (refused: string) => {
        if (refused === token) token = 'token';
      },
    },
  };
});

const cloud = createCloud();
const drive = cloud.drive('token');
global.fetch = (async (address: string, options: RequestInit = {}) => {
  const { Authorization } = options.headers as Record<string, string>;
  return Authorization === 'Bearer token'
    ? cloud.fetch(address, options)
    : { ok: false, status: 401 };
}) as typeof fetch;

const press = async (text: string) => fireEvent.press(await screen.findByText(text));

it('syncs the notes to Google Drive, until the user deletes them everywhere', async () => {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    const diary = aPage('diary', { locked: true });
    useNotes.setState({ data: noteData([aNote('milk', { title: 'Buy milk' })], [diary]) });
    useNotes.getState().updateSettings({ lastBackupAt: Date.now() });
    router.push('/settings');
  });
  // The phone's owner doesn't confirm: another person must not sync the locked pages to their account.
  jest.mocked(authenticateAsync).mockResolvedValueOnce({ success: false, error: 'user_cancel' });
  await press('Google');
  expect(authenticateAsync).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Off')).toBeTruthy();

  const others = { v: 3, savedAt: 5, device: 'a', data: noteData([aNote('a')]), tombstones: {} };
  drive.files().push({
    ...{ id: 'a', name: 'vellumary-sync-a.json', text: JSON.stringify(others) },
    ...{ modifiedAt: Date.now(), appProperties: null },
  });
  // A new phone opens with a note to write in. What others have written must come all the same.
  await act(() => useUI.getState().startEditing({ blockId: 'milk', dayKey: '2026-03-02' }));
  await press('Google');
  await screen.findByText('ada@example.com');
  await screen.findByText(/^Last synced /);
  expect(Object.keys(useNotes.getState().data.blocks)).toContain('a');
  // The last backup is on the phone, and the drive has none yet.
  expect(useNotes.getState().settings.lastBackupAt).toBeNull();
  await act(() => router.push('/settings/privacy'));
  await screen.findByText(/^Kept on this phone, and nowhere else until you back up/);
  await act(() => router.back());
  const synced = () =>
    drive
      .files()
      .filter(({ name }) => name.startsWith('vellumary-sync-'))
      .map(({ text }) => text)
      .join();
  expect(synced()).toContain('Buy milk');

  // On leaving, notes and a backup that is due both want to go to the drive.
  const account = openGoogleAccount?.({ webClientId: 'id', scopes: [] });
  expect(await Promise.all([account?.accessToken(), account?.accessToken()])).toEqual([
    ...['token', 'token'],
  ]);

  // The drive can't be reached for a week.
  cloud.misbehave(() => 'refuses');
  await act(() => {
    useNotes.getState().updateSettings({ syncLastAt: Date.now() - 8 * 86_400_000 });
    router.back();
  });
  await press('Done');
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  await screen.findByText(/^Your notes haven’t synced since /, {}, { timeout: 60_000 });
  await act(() => router.push('/settings/data'));
  await press('Back Up Now');
  await screen.findByText(/^Your notes are safe on this phone\. Couldn’t read your notes/);
  await press('OK');
  await act(() => router.back());
  cloud.misbehave(() => null);
  await press('See Why');
  await screen.findByText(/^Couldn’t read your notes in the cloud yet/);
  await press('Sync Now');
  await act(() => router.push('/settings'));
  await screen.findByText(/^Last synced /);

  const copies = ['maps', 'DocumentPicker'].map((name) => new Directory(Paths.cache, name));
  for (const copy of copies) copy.create({ intermediates: true });
  const photo = new File(Paths.document, 'photos/deleted.jpg');
  photo.create({ intermediates: true });
  await press('Reset Vellumary');
  await press('This Phone and Google Drive');
  await press('Delete Everywhere');
  await screen.findByText(/^Fresh start, here and in Google Drive\./);
  expect(synced()).not.toContain('Buy milk');
  expect(useNotes.getState().data.blocks).toEqual({});
  expect(useNotes.getState().settings.lastBackupAt).not.toBeNull();
  expect([...copies, photo].filter(({ exists }) => exists)).toEqual([]);
  expect(drive.files().some(({ name }) => name.startsWith('Vellumary Backup '))).toBe(true);
});
