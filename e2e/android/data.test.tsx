import { getDocumentAsync } from 'expo-document-picker';
import { Directory, Paths } from 'expo-file-system';
import { act, fireEvent, renderRouter, screen } from 'expo-router/testing-library';
import { shareAsync } from 'expo-sharing';
import { files } from '@/platform/files';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';

jest.mock('@/ui/motion/hopClock', () => ({ useHopClock: () => {} }));
jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));
jest.mock('expo-sharing', () => ({ isAvailableAsync: async () => true, shareAsync: jest.fn() }));

const photo = { id: 'p', type: 'photo', file: 'a.jpg', width: 4, height: 3 } as const;
const notes = noteData([aNote('b', { title: 'Biscuit 🐶', segments: [photo] })]);

const press = async (name: RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

it('hands everything to the phone in one file, photos too, and takes it back in', async () => {
  await files.writeBase64('photos/a.jpg', 'AAAA');
  await renderRouter('./src/app', { initialUrl: '/settings/data' });
  await screen.findByText('Backups & Export');
  await act(() => useNotes.setState({ data: notes }));
  await press(/^Export as Markdown/);
  await press(/^Export Backup/);
  await act(async () => {});
  // The files of earlier shares are deleted: nothing else would remove them.
  const [backup, ...others] = new Directory(Paths.cache, 'shared').list();
  expect(others).toEqual([]);
  expect(jest.mocked(shareAsync).mock.lastCall?.[0]).toBe(backup?.uri);

  await files.remove('photos/a.jpg');
  await act(() => useNotes.setState({ data: START_STATE.data }));
  jest.mocked(getDocumentAsync).mockResolvedValue({
    canceled: false,
    assets: [{ uri: backup?.uri ?? '', name: 'backup.json', lastModified: 0 }],
  });
  await press(/^Import Backup/);
  await screen.findByText(/^1 added/);
  expect(useNotes.getState().data).toEqual(notes);
  expect(await files.readBase64('photos/a.jpg')).toBe('AAAA');
});
