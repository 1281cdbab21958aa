import { strToU8, type Zippable, zipSync } from 'fflate';
import { expect, it } from 'vitest';
import { BULK_LIMITS, NOT_A_ZIP, TOO_MANY } from './limits';
import { loadArchive } from './loadArchive';
import { safeUnzipText } from './safeUnzip';

/** An archive on disk, and how much of it was read. */
function onDisk(archive: Uint8Array) {
  const disk = {
    size: archive.length,
    read: 0,
    slice: async (from: number, to: number) => {
      disk.read += to - from;
      return archive.slice(from, to);
    },
  };
  return disk;
}

const isNote = (name: string) => name.endsWith('.json');

it('reads the notes of an archive, and not the photos between them', async () => {
  const photo: Zippable[string] = [new Uint8Array(3 << 20), { level: 0 }];
  const long = Array.from({ length: 400_000 }, (_, at) => at * at).join(' ');
  const disk = onDisk(
    zipSync({
      'a.json': strToU8('first'),
      'a.jpg': photo,
      'b.json': strToU8('second'),
      'b.html': strToU8('page'),
      'long.json': [strToU8(long), { level: 0 }],
      'c.jpg': photo,
    }),
  );
  const archive = await loadArchive(disk, isNote, BULK_LIMITS);
  expect([...safeUnzipText(archive, isNote, BULK_LIMITS)]).toEqual([
    ['a.json', 'first'],
    ['b.json', 'second'],
    ['long.json', long],
  ]);
  expect(disk.read).toBeLessThan(long.length + (1 << 20));
});

it('refuses other files, and archives with too many entries', async () => {
  const load = (archive: Uint8Array) =>
    loadArchive(onDisk(archive), isNote, { ...BULK_LIMITS, maxEntries: 2 });
  const files = { 'a.json': strToU8('a'), 'b.json': strToU8('b'), c: strToU8('c') };
  await expect(load(zipSync(files))).rejects.toThrow(TOO_MANY);
  for (const wrong of [new Uint8Array(0), strToU8('%PDF'), zipSync(files).subarray(0, -9)]) {
    await expect(load(wrong)).rejects.toThrow(NOT_A_ZIP);
  }
});
