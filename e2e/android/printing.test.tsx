import { File, Paths } from 'expo-file-system';
import { authenticateAsync } from 'expo-local-authentication';
import { printAsync, printToFileAsync } from 'expo-print';
import { router } from 'expo-router';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { shareAsync } from 'expo-sharing';
import { AppState } from 'react-native';
import { useNotes } from '@/state/useNotes';
import { openLockedPage } from '@/surfaces/pageLock/usePageUnlocks';
import { aNote, aPage, noteData } from '@/testing/notes';

jest.mock('expo-sharing', () => ({ isAvailableAsync: async () => true, shareAsync: jest.fn() }));
jest.mock('expo-local-authentication', () => ({
  ...jest.requireActual('expo-local-authentication'),
  authenticateAsync: jest.fn(),
  getEnrolledLevelAsync: async () => 3,
}));
jest.mock('expo-print', () => ({ printAsync: jest.fn(), printToFileAsync: jest.fn() }));

const photo = { id: 'photo', type: 'photo', file: 'sea.jpg', width: 4, height: 3 } as const;
const notes = noteData(
  [aNote('sea', { pageId: 'lake', title: 'The sea', segments: [photo] })],
  [aPage('lake', { title: 'Lake: 5/6 May' })],
);

AppState.currentState = 'active';

async function press(answer: string, data = notes) {
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  await act(() => {
    useNotes.setState({ data });
    openLockedPage('lake');
    router.push('/send-copy?id=lake');
  });
  await fireEvent.press(await screen.findByText('Print or PDF'));
  await fireEvent.press(await screen.findByText(answer));
}

it('saves a page as a PDF with its photos, and deletes the temporary file', async () => {
  const kept = new File(Paths.document, 'photos/sea.jpg');
  kept.create({ intermediates: true });
  await kept.write('the sea');
  const made = new File(Paths.cache, 'made.pdf');
  made.create({ intermediates: true });
  jest.mocked(printToFileAsync).mockImplementation(async ({ html = '' } = {}) => {
    await made.write(html);
    return { uri: made.uri, numberOfPages: 1 };
  });
  await press('Save as PDF');
  await waitFor(() => expect(shareAsync).toHaveBeenCalled());
  const [uri = '', options] = jest.mocked(shareAsync).mock.lastCall ?? [];
  expect(options).toEqual({ mimeType: 'application/pdf', dialogTitle: 'Save as PDF' });
  expect(decodeURIComponent(uri)).toMatch(/\/Lake 5 6 May\.pdf$/);
  expect(await new File(uri).text()).toContain(`src="data:image/jpeg;base64,${btoa('the sea')}"`);
  expect(made.exists).toBe(false);
});

it('says when printing fails, but not when the user cancels it', async () => {
  jest.mocked(printAsync).mockRejectedValueOnce(new Error('Printing did not complete'));
  await press('Print');
  await waitFor(() => expect(printAsync).toHaveBeenCalledTimes(1));
  expect(screen.queryByText('Couldn’t make the PDF')).toBeNull();
  jest.mocked(printAsync).mockRejectedValueOnce(new Error('No printer'));
  await fireEvent.press(await screen.findByText('Print or PDF'));
  await fireEvent.press(await screen.findByText('Print'));
  await screen.findByText('Couldn’t make the PDF');
  await fireEvent.press(screen.getByText('OK'));
});

it('asks for the owner before it prints a locked page, even while that is open', async () => {
  jest.mocked(printAsync).mockReset();
  const [lake] = Object.values(notes.pages);
  const locked = { ...notes, pages: { lake: { ...lake, locked: true } } } as typeof notes;
  jest.mocked(authenticateAsync).mockResolvedValueOnce({ success: false, error: 'user_cancel' });
  await press('Print', locked);
  await waitFor(() => expect(authenticateAsync).toHaveBeenCalledTimes(1));
  jest.mocked(authenticateAsync).mockResolvedValueOnce({ success: true });
  await fireEvent.press(await screen.findByText('Print or PDF'));
  await fireEvent.press(await screen.findByText('Print'));
  await waitFor(() => expect(authenticateAsync).toHaveBeenCalledTimes(2));
  await waitFor(() => expect(printAsync).toHaveBeenCalledTimes(1));
});
