import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { shareAsync } from 'expo-sharing';
import { files } from '@/platform/files';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';

jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));
jest.mock('expo-sharing', () => ({ isAvailableAsync: async () => true, shareAsync: jest.fn() }));

const photo = { id: 'p', type: 'photo', file: 'a.jpg', width: 4, height: 3 } as const;
const notes = noteData([aNote('b', { title: 'Biscuit 🐶', segments: [photo] })]);

const press = async (name: RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

it('exports notes and photos in one file, and imports them again', async () => {
  await files.writeBase64('photos/a.jpg', 'AAAA');
  await renderRouter('./src/app', { initialUrl: '/settings/data' });
  await screen.findByText('Backups & Export');
  await act(() => useNotes.setState({ data: notes }));
  const share = async (name: RegExp) => {
    await press(name);
    await act(async () => {});
    return new File(jest.mocked(shareAsync).mock.lastCall?.[0] ?? '');
  };
  const clock = jest.spyOn(Date, 'now');
  const start = Date.now();
  const first = await share(/^Export as Markdown/);
  clock.mockReturnValue(start + 10 * 60_000);
  const second = await share(/^Export as Markdown/);
  // Another application may still be reading the first one.
  expect([first.exists, second.exists]).toEqual([true, true]);
  clock.mockReturnValue(start + 65 * 60_000);
  const backup = await share(/^Export Backup/);
  clock.mockRestore();
  expect([first.exists, second.exists, backup.exists]).toEqual([false, true, true]);

  await files.remove('photos/a.jpg');
  await act(() => useNotes.setState({ data: START_STATE.data }));
  jest.mocked(getDocumentAsync).mockResolvedValue({
    canceled: false,
    assets: [{ uri: backup.uri, name: 'backup.json', lastModified: 0 }],
  });
  await press(/^Import Backup/);
  await screen.findByText(/^1 added/);
  expect(useNotes.getState().data).toEqual(notes);
  expect(await files.readBase64('photos/a.jpg')).toBe('AAAA');
});
