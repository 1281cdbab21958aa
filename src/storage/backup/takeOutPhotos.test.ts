import * as fc from 'fast-check';
import { expect, it } from 'vitest';
import type { ReadText } from '@/platform/files/types';
import { takeOutPhotos } from './takeOutPhotos';

const inPieces =
  (text: string, length: number): ReadText =>
  async (take) => {
    for (let at = 0; at < text.length; at += length) await take(text.slice(at, at + length));
  };

async function split(text: string, length: number) {
  const photos: Record<string, string> = {};
  const rest = await takeOutPhotos(inPieces(text, length), async (file, content) => {
    photos[file] = content;
  });
  expect(await takeOutPhotos(inPieces(text, length))).toBe(rest);
  return { rest, photos };
}

it('extracts only the photos of a backup, wherever a piece ends', async () => {
  const words = fc.oneof(
    fc.string(),
    fc.constantFrom('photos', '"photos":{"a.jpg":"x"}', '\\', '\\"', 'a\\', '😀'),
  );
  const names = fc.stringMatching(/^[a-z]{1,3}\.jpg$/);
  const backup = fc.record({
    blocks: fc.array(fc.record({ text: words, photos: fc.dictionary(words, words) })),
    photos: fc.dictionary(names, fc.base64String()),
    settings: fc.dictionary(fc.constantFrom('photos', 'a'), words),
  });
  const spaces = fc.constantFrom(0, 2);
  await fc.assert(
    fc.asyncProperty(
      backup,
      fc.integer({ min: 1, max: 40 }),
      spaces,
      async (file, length, space) => {
        const emptied = Object.fromEntries(Object.keys(file.photos).map((name) => [name, '']));
        const { rest, photos } = await split(JSON.stringify(file, null, space), length);
        expect(rest).toBe(JSON.stringify({ ...file, photos: emptied }, null, space));
        expect(photos).toEqual({ ...file.photos });
      },
    ),
  );
});

it('leaves a damaged file damaged, and reads what other programs write', async () => {
  const cut = '{"app":"ruvo","photos":{"a.jpg":"AAAA","b.jpg":"AA';
  expect((await split(cut, 9)).rest).toBe('{"app":"ruvo","photos":{"a.jpg":"","b.jpg":"');
  const escaped = String.raw`{ "\u0070hotos" : { "a.jpg" : "\/9j\/" } }`;
  expect((await split(escaped, 1)).photos).toEqual({ 'a.jpg': '/9j/' });
});

it('reads more photos than any text could hold', async () => {
  const photo = 'A'.repeat(1024 * 1024);
  const count = 600; // The longest text there can be has 512 million letters.
  let photos = 0;
  const read: ReadText = async (take) => {
    await take('{"photos":{');
    for (let index = 0; index < count; index += 1) {
      await take(`${index > 0 ? ',' : ''}"${index}.jpg":"`);
      await take(photo);
      await take('"');
    }
    await take('}}');
  };
  const rest = await takeOutPhotos(read, async (_, content) => {
    photos += content.length / photo.length;
  });
  expect([photos, Object.keys(JSON.parse(rest).photos).length]).toEqual([count, count]);
});
