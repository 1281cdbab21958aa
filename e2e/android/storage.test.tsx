import { existsSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { getDocumentAsync } from 'expo-document-picker';
import { Paths } from 'expo-file-system';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { databases } from '@/platform/database';
import { files } from '@/platform/files';
import { pickFiles, pickTextFile } from '@/platform/pickFile';
import { DAY_MS } from '@/storage/copies/ageOf';
import { copyDatabase, savedCopies } from '@/storage/copies/copies';
import { aNote, noteData } from '@/testing/notes';
import { openDisk, saveOnDisk } from './disk';
import { PHONE_FOLDER } from './folder';

jest.mock('expo-document-picker', () => ({ getDocumentAsync: jest.fn() }));

it('keeps copies of the database in files, and restores the latest when it is damaged', async () => {
  const data = noteData([aNote('a', { title: 'Äpfel 🍎' })]);
  const state = { data, settings: DEFAULT_SETTINGS };
  await saveOnDisk(data);
  const first = await openDisk();
  for (const day of [1, 2, 3]) await copyDatabase(databases, first.db, 1, day * DAY_MS);
  await first.db.close();
  const copies = await savedCopies(databases);
  expect(copies.map(({ savedAt }) => savedAt)).toEqual([3 * DAY_MS, 2 * DAY_MS, DAY_MS]);

  writeFileSync(join(PHONE_FOLDER, 'ruvo.db'), 'no database at all '.repeat(500));
  const second = await openDisk();
  expect(second).toMatchObject({ state, recovery: { kind: 'lastGood', savedAt: 3 * DAY_MS } });
  await second.db.close();
  const names = await databases.list();
  expect(names.filter((name) => name.startsWith('ruvo-unreadable-'))).toHaveLength(1);
});

it('keeps the old file if writing the new one fails halfway', async () => {
  const path = 'Backups/Vellumary Backup 2026-03-03 0905.json';
  for (const text of ['ha', 'whole 🍎']) {
    await files.write(path, async (write) => {
      for (const letter of text.split(' ')) await write(letter);
    });
  }
  const cutOff = files.write(path, async (write) => {
    await write('ha');
    throw new Error('disk full');
  });
  await expect(cutOff).rejects.toThrow('disk full');
  expect(await files.read(path)).toBe('whole🍎');
  expect(await files.list('Backups')).toEqual(['Vellumary Backup 2026-03-03 0905.json']);

  await files.writeBase64('photos/a.jpg', '/9j/');
  expect(await files.readBase64('photos/a.jpg')).toBe('/9j/');
  await files.remove('photos/a.jpg');
  expect(await files.readBase64('photos/a.jpg')).toBeNull();
});

describe('a picked file', () => {
  /** What the phone's own screen for choosing a file does: the choice is copied first. */
  const choose = async (name: string, text: string, lastModified = 0) => {
    await files.write(`cache/DocumentPicker/copy-of-${name}`, (write) => write(text));
    const uri = `${Paths.cache.uri}/DocumentPicker/copy-of-${name}`;
    jest.mocked(getDocumentAsync).mockResolvedValueOnce({
      canceled: false,
      assets: [{ uri, name, lastModified }],
    });
  };

  it('is read in pieces when it is large, without cutting a character', async () => {
    const text = `-${'ä'.repeat(600_000)}`;
    await choose('large.json', text);
    const read = await pickTextFile();
    for (const _again of [1, 2]) {
      const pieces: string[] = [];
      await read?.(async (piece) => void pieces.push(piece));
      expect(pieces.length).toBeGreaterThan(1);
      expect(pieces.join('') === text).toBe(true);
    }
  });

  it('has its original name and time, and its copy in the cache is deleted later', async () => {
    await choose('May.md', '# May', 5);
    const [picked] = await pickFiles({ types: ['text/*'] });
    expect(picked).toMatchObject({ name: 'May.md', size: 5, modifiedAt: 5 });
    expect(new TextDecoder().decode(await picked?.bytes())).toBe('# May');
    expect(new TextDecoder().decode(await picked?.slice(2, 4))).toBe('Ma');

    const copy = join(PHONE_FOLDER, 'cache/DocumentPicker/copy-of-May.md');
    jest.mocked(getDocumentAsync).mockResolvedValue({ canceled: true, assets: null });
    expect(await pickFiles()).toEqual([]);
    expect(existsSync(copy)).toBe(true);
    utimesSync(copy, 1, 1);
    await pickFiles();
    expect(existsSync(copy)).toBe(false);
  });
});
