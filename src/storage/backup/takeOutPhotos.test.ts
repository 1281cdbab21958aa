import { expect, it } from 'vitest';
import type { ReadText } from '@/platform/files/types';
import { takeOutPhotos } from './takeOutPhotos';

/** A file that is read in pieces of that many characters. */
const inPieces =
  (text: string, size: number): ReadText =>
  async (take) => {
    for (let at = 0; at < text.length; at += size) await take(text.slice(at, at + size));
  };

async function takeOut(text: string, size = text.length) {
  const photos: Record<string, string> = {};
  const rest = await takeOutPhotos(inPieces(text, size), async (file, content) => {
    photos[file] = content;
  });
  return { rest, photos };
}

it('takes out the photos, wherever the pieces are cut', async () => {
  const photos = { 'a.jpg': '/9j/AAAA', 'b_-1.jpg': '' };
  const notes = { app: 'photos', blocks: [{ title: '{"photos": {"\\', photos: { x: '"' } }] };
  const tail = { settings: { name: '🎈\\"' } };
  for (const space of [0, 2]) {
    const text = JSON.stringify({ ...notes, photos, ...tail }, null, space).replace('/9j', '\\/9j');
    for (let size = 1; size <= text.length; size += 1) {
      const found = await takeOut(text, size);
      expect(found.photos).toEqual(photos);
      expect(JSON.parse(found.rest)).toEqual({ ...notes, photos: {}, ...tail });
    }
  }
});

it.each([
  '{"../a.jpg":"AAAA"}',
  '{"a.jpg":1}',
  '{"a.jpg":{"b.jpg":"AAAA"}}',
  '{"a.jpg" "AAAA"}',
  '{"a.jpg"}',
])('marks damaged photos: %s', async (photos) => {
  const { rest } = await takeOut(`{"photos":${photos},"days":{}}`);
  expect(JSON.parse(rest)).toEqual({ photos: 0, days: {} });
});

it('leaves what is no backup to who reads it', async () => {
  for (const text of ['', '{"photos":', '["photos"]', '{"photos":null}', 'words \\']) {
    expect((await takeOut(text, 1)).rest).toBe(text);
  }
});
