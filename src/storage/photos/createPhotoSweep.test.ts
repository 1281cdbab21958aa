import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { beforeEach, expect, it, vi } from 'vitest';
import { createStore } from 'zustand/vanilla';
import type { Block, Page } from '@/model/records';
import type { Settings } from '@/model/settings';
import { nodeFiles } from '@/platform/files/node';
import { type NotesState, START_STATE } from '@/state/notesState';
import { aNote, aPage, noteData } from '@/testing/notes';
import { temporaryDatabases, temporaryFolder } from '@/testing/storage';
import { createPersistence } from '../saving/createPersistence';
import { createPhotoSweep } from './createPhotoSweep';

const DAY_MS = 86_400_000;
const START = new Date(2026, 0, 1).getTime();

beforeEach(() => {
  vi.useFakeTimers({ now: START, toFake: ['Date'] });
  return () => vi.useRealTimers();
});

const photo = (name: string) =>
  ({ id: name, type: 'photo', file: `${name}.jpg`, width: 4, height: 3 }) as const;
const noteWith = (name: string) => aNote(name, { segments: [photo(name)] });

/** A device with these photos and a weekly sweep. */
async function startDevice(...photos: readonly string[]) {
  const files = nodeFiles(temporaryFolder());
  const databases = temporaryDatabases();
  const store = createStore<NotesState>(() => START_STATE);
  const { startPersistence, findStored } = createPersistence(store, {
    databases,
    version: '1.0.0',
    lastWords: { keep: () => {}, read: () => null, forget: () => {} },
    legacyStore: { get: async () => null, set: async () => {}, keys: async () => [] },
    onAppState: () => () => {},
  });
  await startPersistence();
  for (const name of photos) await files.writeBase64(`photos/${name}.jpg`, 'AAAA');
  const { sweepPhotos } = createPhotoSweep({ files, findStored });
  return {
    files,
    databases,
    sweepPhotos,
    hold: (blocks: readonly Block[], pages: readonly Page[] = [], settings: object = {}) =>
      store.setState((state) => ({
        data: noteData(blocks, pages),
        settings: { ...state.settings, ...settings } as Settings,
      })),
    photos: async () => (await files.list('photos')).map((name) => name.slice(0, -4)).sort(),
    async pass(days: number) {
      for (let day = 0; day < days; day += 1) {
        vi.setSystemTime(Date.now() + DAY_MS);
        await sweepPhotos();
      }
    },
  };
}

it('keeps every photo that the user can still restore, wherever its name is stored', async () => {
  const owners = [
    ...['note', 'cover', 'template', 'repeating', 'pending', 'backup', 'copy', 'aside'],
    'damaged',
  ];
  const device = await startDevice(...owners, 'nobody');
  device.hold([noteWith('note')], [aPage('p', { coverPhoto: photo('cover') })], {
    userPresets: [{ id: 't', blocks: [noteWith('template')] }],
    schedules: [{ id: 's', segments: [photo('repeating')] }],
    shareBases: { shared: { doc: JSON.stringify(noteWith('pending')) } },
  });
  await device.files.write('Backups/May.json', (write) =>
    write(JSON.stringify({ blocks: [noteWith('backup')] })),
  );
  for (const [name, owner] of [
    ['ruvo-last-good-2.db', 'copy'],
    ['ruvo-unreadable-5.db', 'aside'],
  ] as const) {
    const copy = await device.databases.open(name);
    await copy.exec('CREATE TABLE anything (id, json)');
    await copy.run('INSERT INTO anything VALUES (1, ?)', [JSON.stringify(noteWith(owner))]);
    await copy.close();
  }
  const noDatabase = `no database at all ${JSON.stringify(noteWith('damaged'))}`;
  writeFileSync(join(device.databases.folder, 'ruvo-unreadable-6.db'), noDatabase);
  await device.pass(119);
  expect(await device.photos()).toEqual([...owners, 'nobody'].sort());
  await device.pass(14);
  expect(await device.photos()).toEqual(owners.toSorted());
  await device.sweepPhotos({ atOnce: true });
  expect(await device.photos()).toEqual(owners.toSorted());
});

it('starts waiting again if a note returns or the clock jumps', async () => {
  const device = await startDevice('a');
  await device.pass(100);
  device.hold([noteWith('a')]);
  await device.pass(8);
  device.hold([]);
  await device.pass(100);
  expect(await device.photos()).toEqual(['a']);
  vi.setSystemTime(Date.now() + 4000 * DAY_MS);
  await device.sweepPhotos();
  expect(await device.photos()).toEqual(['a']);
  await device.pass(28);
  expect(await device.photos()).toEqual([]);
});

it('removes nothing if some data can’t be read', async () => {
  const device = await startDevice('a');
  await device.files.write('Backups/May.json', (write) => write('{}'));
  const read = vi.spyOn(device.files, 'read').mockRejectedValue(new Error('disk failure'));
  await expect(device.sweepPhotos({ atOnce: true })).rejects.toThrow('disk failure');
  read.mockRestore();
  expect(await device.photos()).toEqual(['a']);
  await device.sweepPhotos({ atOnce: true });
  expect(await device.photos()).toEqual([]);
});
