import { fetch } from 'expo/fetch';
import { act, renderRouter, screen } from 'expo-router/testing-library';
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
