import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { downloadPublic } from '@/platform/webPage/downloadPublic';
import { MAX_BYTES } from './limits';
import { readLink } from './readLink';

/** The responses of the fake servers. */
let internet: Record<string, () => Response> = {};

vi.mock('@/platform/asFile', () => ({
  asFile: (_bytes: Uint8Array, _name: string, use: (address: string) => unknown) => use('file:x'),
}));
vi.mock('@/platform/locale', () => ({ readLocale: () => ({ tag: 'en-GB' }) }));

vi.mock('@/platform/reader', () => ({
  reader: {
    pdfText: async () => ({
      fragments: [{ text: 'Call sheet', x: 0, y: 0, w: 0.2, h: 0.02, page: 1 }],
      pages: 3,
    }),
  },
}));
vi.mock('@/platform/webPage', () => ({
  downloadFile: (address: string, most: number, signal: AbortSignal) =>
    downloadPublic(address, most, async (url) => {
      const answer = internet[url];
      if (answer) return answer();
      return new Promise((_, reject) => {
        signal.addEventListener('abort', () => reject(signal.reason));
      });
    }),
}));

const answer =
  (body: BodyInit | null, type = 'text/html', init: ResponseInit = {}) =>
  () =>
    new Response(body, { ...init, headers: { 'content-type': type, ...init.headers } });

afterEach(() => {
  internet = {};
});

describe('a link', () => {
  it.each([
    ['a page', 'text/html', '<title>Pie</title><p>Plums</p>', 'para'],
    ['a page that calls itself a text', 'text/plain', ' \n<!DOCTYPE HTML><p>Plums</p>', 'para'],
    ['a text', 'text/plain', '- Plums', 'list'],
  ])('leads to %s', async (_what, type, body, node) => {
    internet = { 'https://www.example.com/pie': answer(body, type) };
    const { source, nodes } = await readLink('www.example.com/pie');
    expect(source).toEqual({
      type: 'link',
      name: 'example.com',
      url: 'https://www.example.com/pie',
    });
    expect(nodes.map((each) => each.type)).toEqual([node]);
  });

  it('leads to a file, which keeps its name', async () => {
    const pdf = 'https://example.com/my%20sheet.pdf';
    internet = {
      [pdf]: answer('%PDF', 'application/pdf'),
      'https://example.com/pdf/': answer('%PDF', 'application/pdf'),
      'https://example.com/costs.csv': answer('Lamps,5', 'text/csv'),
    };
    const source = { type: 'pdf', name: 'my sheet.pdf', url: pdf, pages: 3 };
    expect(await readLink(pdf)).toMatchObject({ source });
    expect((await readLink('example.com/pdf/')).source.name).toBe('download.pdf');
    expect((await readLink('example.com/costs.csv')).nodes).toEqual([
      { type: 'table', rows: [['Lamps', '5']] },
    ]);
  });

  it.each([
    ['words', 'pie', 'That doesn’t look like a link.'],
    ['the phone’s own network', 'http://192.168.0.1/reboot', 'That doesn’t look like a link.'],
    ['a page that leads there', 'example.com/out', 'That page couldn’t be opened (302).'],
    ['a page that is gone', 'example.com/gone', 'That page couldn’t be opened (410).'],
    ['a page that says it is long', 'example.com/long', 'That page is over 5 MB.'],
    ['a page without an end', 'example.com/endless', 'That page is over 5 MB.'],
    ['an endless PDF', 'example.com/endless.pdf', 'That PDF is over 5 MB.'],
    ['a picture', 'example.com/pie.jpg', 'Vellumary can read PDF,'],
    ['an archive', 'example.com/all.zip', 'Vellumary can read PDF,'],
    ['a program that calls itself a text', 'example.com/run.txt', 'not the kind of file it says'],
  ])('explains why it can’t import %s', async (_what, link, sentence) => {
    const piece = new Uint8Array(1_000_000).fill(65);
    const endless = () => new ReadableStream({ pull: (stream) => stream.enqueue(piece) });
    const at = 'https://example.com';
    internet = {
      'http://192.168.0.1/reboot': answer('Done'),
      [`${at}/out`]: answer(null, '', { status: 302, headers: { location: 'http://10.0.0.1/' } }),
      'http://10.0.0.1/': answer('Secret'),
      [`${at}/gone`]: answer('Gone', undefined, { status: 410 }),
      [`${at}/long`]: answer('', undefined, { headers: { 'content-length': `${MAX_BYTES + 1}` } }),
      [`${at}/endless`]: () => answer(endless())(),
      [`${at}/endless.pdf`]: () => answer(endless(), 'application/pdf')(),
      [`${at}/pie.jpg`]: answer('JPEG', 'image/jpeg'),
      [`${at}/all.zip`]: answer('PK', 'application/zip'),
      [`${at}/run.txt`]: answer('MZ\0\0', 'text/plain'),
    };
    await expect(readLink(link)).rejects.toThrow(sentence);
  });
});

describe('a server that never answers', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it('times out, and is abandoned at once when the user cancels', async () => {
    const late = readLink('example.com');
    const failure = expect(late).rejects.toThrow('took too long');
    await vi.runAllTimersAsync();
    await failure;

    const user = new AbortController();
    const stopped = readLink('example.com', user.signal);
    user.abort();
    await expect(stopped).rejects.toMatchObject({ name: 'AbortError' });
  });
});
