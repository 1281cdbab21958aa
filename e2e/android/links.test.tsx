import { fetch } from 'expo/fetch';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { beginEdit, finishEdit } from '@/editor/edits/editSession';
import { useImport } from '@/import/entry/useImport';
import { makeBlock, makeLinkSegment } from '@/model/notes/makeBlock';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';

jest.mock('expo/fetch', () => ({ fetch: jest.fn() }));

const answer = (html: string) => ({
  ok: true,
  status: 200,
  headers: new Headers({ 'content-type': 'text/html' }),
  body: new ReadableStream({
    start: (stream) => {
      stream.enqueue(new TextEncoder().encode(html));
      stream.close();
    },
  }),
});

it('loads the title of a linked page once, if the user allows it, and only over HTTPS', async () => {
  jest.mocked(fetch).mockImplementation(async () => answer('<title>Plum pie</title>') as never);
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  const { addBlock, updateSettings } = useNotes.getState();
  const note = makeBlock('link', todayKey());
  const links = ['http://example.com/pie', 'http://192.168.0.1/reboot'].map(makeLinkSegment);
  await act(() => addBlock({ ...note, segments: links }));
  await screen.findByLabelText('example.com. Opens in the browser');
  expect(fetch).not.toHaveBeenCalled();

  await act(() => updateSettings({ linkPreviews: true }));
  await screen.findByLabelText('Plum pie, example.com. Opens in the browser');
  expect(fetch).toHaveBeenCalledTimes(1);
  expect(jest.mocked(fetch).mock.calls[0]).toMatchObject([
    'https://example.com/pie',
    { credentials: 'omit', redirect: 'manual' },
  ]);
});

it('asks for the title again if the user opened the note before it came', async () => {
  jest.mocked(fetch).mockReset();
  jest.mocked(fetch).mockImplementationOnce(
    (_address, options) =>
      new Promise((_, reject) => {
        options?.signal?.addEventListener('abort', () => reject(new Error('aborted')));
      }),
  );
  jest.mocked(fetch).mockImplementation(async () => answer('<title>Plum cake</title>') as never);
  useNotes.getState().updateSettings({ linkPreviews: true });
  await renderRouter('./src/app');
  await screen.findByTestId('application');
  const note = {
    ...makeBlock('link', todayKey()),
    segments: [makeLinkSegment('cake.example.org')],
  };
  await act(() => useNotes.getState().addBlock(note));
  await screen.findByLabelText('cake.example.org. Opens in the browser');
  expect(fetch).toHaveBeenCalledTimes(1);
  await act(() => beginEdit(note.id, note.dayKey));
  await act(() => finishEdit());
  await screen.findByLabelText('Plum cake, cake.example.org. Opens in the browser');
});

describe('while a shared link is read, to save it as a page', () => {
  let respond = () => {};
  async function save(): Promise<void> {
    jest.mocked(fetch).mockImplementation(async () => {
      await new Promise<void>((resolve) => (respond = resolve));
      return answer('<title>Jam</title><p>Cook the plums.') as never;
    });
    const initialUrl = '/share?url=https%3A%2F%2Fjam.example.org%2Frecipe%2Fplum';
    await renderRouter('./src/app', { initialUrl });
    await fireEvent.press(await screen.findByRole('button', { name: 'Save' }));
  }

  it('the user may write on', async () => {
    await save();
    await fireEvent.changeText(screen.getByLabelText('Note text'), 'For Sunday');
    await act(async () => respond());
    await waitFor(() => expect(useImport.getState().doc).toMatchObject({ remark: 'For Sunday' }));
  });

  it('the user may add it to Today instead', async () => {
    await save();
    await fireEvent.press(screen.getByRole('tab', { name: 'Add to Today' }));
    await fireEvent.press(screen.getByRole('button', { name: 'Add' }));
    await screen.findByLabelText(/^jam.example.org/);
  });
});
