import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createStore } from 'zustand/vanilla';
import { EMPTY_DATA } from '@/model/kinds';
import { newId } from '@/model/newId';
import { insertBlock, removeBlock } from '@/model/notes/noteOperations';
import type { Block, Segment } from '@/model/records';
import type { Settings } from '@/model/settings';
import type { AppState } from '@/platform/appState/types';
import type { Databases } from '@/platform/database/types';
import type { LastWords } from '@/platform/lastWords/types';
import { type NotesState, START_STATE } from '@/state/notesState';
import { aChecklist, aNote } from '@/testing/notes';
import { damagePage, temporaryDatabases } from '@/testing/storage';
import { readSetAsideRows } from '../database/notesDatabase';
import { createPersistence } from './createPersistence';

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }));
afterEach(() => void vi.useRealTimers());

const written = (id: string) => aNote(id, { title: id });

const noLastWords: LastWords = { keep: () => {}, read: () => null, forget: () => {} };

/** Simulates one run of the application, with a store of its own. */
function startApplication(
  databases: Databases,
  lastWords = noLastWords,
  older = new Map<string, string>(),
) {
  const store = createStore<NotesState>(() => START_STATE);
  const listeners: ((state: AppState) => void)[] = [];
  const persistence = createPersistence(store, {
    databases,
    lastWords,
    version: '1.0.0',
    legacyStore: {
      get: async (key) => older.get(key) ?? null,
      set: async (key, value) => void older.set(key, value),
      keys: async () => [...older.keys()],
    },
    onAppState: (listener) => {
      listeners.push(listener);
      return () => {};
    },
  });
  return {
    ...persistence,
    notes: store.getState,
    add: (block: Block) => store.setState(({ data }) => ({ data: insertBlock(data, block) })),
    remove: (id: string) => store.setState(({ data }) => ({ data: removeBlock(data, id).data })),
    reset: () => store.setState({ data: EMPTY_DATA }),
    set: (patch: Partial<Settings>) =>
      store.setState(({ settings }) => ({ settings: { ...settings, ...patch } })),
    become: (state: AppState) => listeners.forEach((listener) => void listener(state)),
  };
}

it('loads saved notes, also if the application ended right after a change', async () => {
  const databases = temporaryDatabases();
  const first = startApplication(databases);
  await first.startPersistence();
  first.add(written('a'));
  await vi.advanceTimersByTimeAsync(500);
  first.add(written('b'));
  first.become('inactive');
  await vi.advanceTimersByTimeAsync(0);

  const second = startApplication(databases);
  await second.startPersistence();
  expect(Object.keys(second.notes().data.blocks)).toEqual(['a', 'b']);
  expect(second.notes()).toMatchObject({ hydrated: true, openFailed: null, saveFailed: false });
  expect(second.takeRecovery()).toBeNull();
});

/** Databases of a page that the test can close. Calls after that never resolve, as in a browser. */
function inPage(databases: Databases) {
  let isOpen = true;
  const untilClosed = <T>(call: () => Promise<T>) =>
    isOpen ? call() : new Promise<never>(() => {});
  const open: Databases['open'] = async (name) => {
    const db = await databases.open(name);
    return {
      ...db,
      exec: (script) => untilClosed(() => db.exec(script)),
      run: (sql, params) => untilClosed(() => db.run(sql, params)),
    };
  };
  return {
    page: { ...databases, open },
    close: () => {
      isOpen = false;
    },
  };
}

function rememberLastWords() {
  const kept = new Set<string>();
  const lastWords: LastWords = {
    keep: (text) => void kept.add(text),
    read: () => [...kept].at(-1) ?? null,
    forget: () => kept.clear(),
  };
  return { kept, lastWords };
}

it('restores changes that were made while the page closed, once', async () => {
  const { kept, lastWords } = rememberLastWords();
  const databases = temporaryDatabases();
  const { page, close } = inPage(databases);
  const first = startApplication(page, lastWords);
  await first.startPersistence();
  first.add(written('a'));
  await vi.advanceTimersByTimeAsync(500);
  close();
  first.add(written('b'));
  first.set({ theme: 'terminal' });
  first.become('background');

  const second = startApplication(databases, lastWords);
  await second.startPersistence();
  expect(Object.values(second.notes().data.days)).toEqual([['a', 'b']]);
  expect(second.notes().settings.theme).toBe('terminal');
  await second.flushSaves();
  expect(kept.size).toBe(0);

  const third = startApplication(databases);
  await third.startPersistence();
  expect(Object.keys(third.notes().data.blocks)).toEqual(['a', 'b']);
});

it('never restores kept changes over later saved ones', async () => {
  const { kept, lastWords } = rememberLastWords();
  // When a browser crashes, the deletion of the kept changes may not be on disk yet.
  const crashing = { ...lastWords, forget: () => {} };
  const databases = temporaryDatabases();
  const first = startApplication(databases, crashing);
  await first.startPersistence();
  for (const theme of ['rose', 'terminal']) {
    first.set({ theme });
    if (theme === 'rose') first.become('background');
    await first.flushSaves();
  }
  expect(kept.size).toBe(1);

  const second = startApplication(databases, crashing);
  await second.startPersistence();
  expect(second.notes().settings.theme).toBe('terminal');
  second.set({ theme: 'rose' });
  second.become('background');
  expect(kept.size).toBe(2);

  const third = startApplication(databases, lastWords);
  await third.startPersistence();
  expect(third.notes().settings.theme).toBe('rose');
});

it('empties the database’s journal when the user leaves the application', async () => {
  const databases = temporaryDatabases();
  const application = startApplication(databases);
  await application.startPersistence();
  application.add(written('a'));
  application.become('background');
  await application.flushSaves();
  expect(readFileSync(join(databases.folder, 'ruvo.db-wal'))).toHaveLength(0);
});

it('restores settings that an earlier version kept as one record', async () => {
  const plan = { settings: { theme: 'rose', syncTombstones: { gone: 1 } } };
  const read = () => JSON.stringify({ number: 1, plan });
  const application = startApplication(temporaryDatabases(), { ...noLastWords, read });
  await application.startPersistence();
  expect(application.notes().settings).toMatchObject(plan.settings);
});

it('removes empty notes at the start, with tombstones for synced ones', async () => {
  const databases = temporaryDatabases();
  const first = startApplication(databases);
  await first.startPersistence();
  first.set({ syncMergedAt: 50 });
  first.add(aNote('synced', { createdAt: 50, segments: [aChecklist('x', [''])] }));
  first.add(aNote('new', { createdAt: 51 }));
  first.add(written('a'));
  await first.flushSaves();

  const second = startApplication(databases);
  await second.startPersistence();
  expect(Object.keys(second.notes().data.blocks)).toEqual(['a']);
  expect(second.notes().settings.syncTombstones).toEqual({ synced: 1 });
  await second.flushSaves();
  const db = await databases.open('ruvo.db');
  expect(await db.all('SELECT id FROM blocks')).toEqual([{ id: 'a' }]);
  await db.close();
});

it('applies Smart Format to the note that was open when the application ended', async () => {
  const databases = temporaryDatabases();
  const first = startApplication(databases);
  await first.startPersistence();
  const typed = (id: string) =>
    aNote(id, { segments: [{ id: `${id}1`, type: 'text', text: 'Milk\nBread\nEggs' }] });
  first.add(typed('open'));
  first.add(typed('left'));
  first.set({ leftOpen: ['open', 'open1'] });
  await first.flushSaves();

  const second = startApplication(databases);
  await second.startPersistence();
  const { open, left } = second.notes().data.blocks;
  expect([open?.segments[0]?.type, left?.segments[0]?.type]).toEqual(['checklist', 'text']);
});

it('still knows that “at 8” was written in the evening when the application ended meanwhile', async () => {
  const databases = temporaryDatabases();
  const first = startApplication(databases);
  await first.startPersistence();
  const id = newId(Date.parse('2026-03-02T09:30'));
  const list: Segment = { id: 'l', type: 'checklist', items: [{ id, text: 'Call mum at 8' }] };
  first.add(aNote('open', { dayKey: '2026-03-02', segments: [list] }));
  first.set({ leftOpen: ['open'], leftWrittenAt: { [id]: Date.parse('2026-03-02T19:30') } });
  await first.flushSaves();

  const second = startApplication(databases);
  await second.startPersistence();
  expect(second.notes().data.blocks.open?.segments).toMatchObject([
    { items: [{ text: 'Call mum at 8pm' }] },
  ]);
});

it('removes old tombstones after months when sync is off', async () => {
  const databases = temporaryDatabases();
  vi.setSystemTime('2026-03-02');
  const syncTombstones = { old: Date.parse('2025-10-01'), recent: Date.parse('2026-02-01') };
  const first = startApplication(databases);
  await first.startPersistence();
  first.set({ syncTombstones });
  await first.flushSaves();
  const second = startApplication(databases);
  await second.startPersistence();
  expect(Object.keys(second.notes().settings.syncTombstones)).toEqual(['recent']);
  second.set({ syncTombstones, syncMergedAt: 1 });
  await second.flushSaves();
  const third = startApplication(databases);
  await third.startPersistence();
  expect(third.notes().settings.syncTombstones).toEqual(syncTombstones);
});

it('says that saving fails, keeps every change, and saves once there is room again', async () => {
  const databases = temporaryDatabases();
  let isFull = false;
  const first = startApplication({
    ...databases,
    open: async (name) => {
      const db = await databases.open(name);
      const run: typeof db.run = (sql, params) =>
        isFull ? Promise.reject(new Error('database or disk is full')) : db.run(sql, params);
      return { ...db, run };
    },
  });
  await first.startPersistence();
  isFull = true;
  first.add(written('a'));
  await expect(first.flushSaves()).rejects.toThrow('Your latest changes aren’t saved yet.');
  expect(first.notes().saveFailed).toBe(true);
  expect(await first.retrySaves()).toBe(false);
  first.add(written('b'));
  isFull = false;
  first.become('active');
  await vi.advanceTimersByTimeAsync(0);
  expect(first.notes().saveFailed).toBe(false);

  const second = startApplication(databases);
  await second.startPersistence();
  expect(Object.keys(second.notes().data.blocks)).toEqual(['a', 'b']);
});

it('says why the notes can’t be opened, and opens them when asked again', async () => {
  const databases = temporaryDatabases();
  let isLocked = true;
  const application = startApplication({
    ...databases,
    open: (name) => (isLocked ? Promise.reject(new Error('unable to open')) : databases.open(name)),
  });
  await expect(application.flushSaves()).rejects.toThrow('Your notes aren’t open yet.');
  const start = application.startPersistence();
  expect(application.startPersistence()).toBe(start);
  const failed = expect(start).rejects.toThrow('notes unavailable');
  await vi.advanceTimersByTimeAsync(2000);
  await failed;
  expect(application.notes()).toMatchObject({ hydrated: false, openFailed: 'unavailable' });
  isLocked = false;
  await application.startPersistence();
  expect(application.notes()).toMatchObject({ hydrated: true, openFailed: null });
});

it('copies the notes after a clean start, and reports once that it had to use the copy', async () => {
  const databases = temporaryDatabases();
  const first = startApplication(databases);
  await first.startPersistence();
  first.add(written('a'));
  await vi.advanceTimersByTimeAsync(3000);
  vi.useRealTimers();
  await vi.waitFor(async () => expect(await databases.exists('ruvo-last-good.db')).toBe(true));
  await first.flushSaves();

  await databases.remove('ruvo.db');
  const second = startApplication(databases);
  await second.startPersistence();
  expect(Object.keys(second.notes().data.blocks)).toEqual(['a']);
  expect(second.takeRecovery()).toMatchObject({ kind: 'lastGood', savedAt: 1_003_000 });
  expect(second.takeRecovery()).toBeNull();
});

it('makes no copy of unchanged notes', async () => {
  const databases = temporaryDatabases();
  let copies = 0;
  const backup: Databases['backup'] = async (from, name) => {
    await databases.backup(from, name);
    copies += 1;
  };
  const start = async (title?: string) => {
    const application = startApplication({ ...databases, backup });
    await application.startPersistence();
    if (title) application.add(written(title));
    application.set({ leftAt: Date.now() });
    await vi.advanceTimersByTimeAsync(10_000);
    await application.whenChecked();
    await application.flushSaves();
    return copies;
  };
  expect([await start('a'), await start(), await start(), await start('b'), await start()]).toEqual(
    [1, 1, 1, 2, 2],
  );
});

it('leaves no deleted text in any file after a reset', async () => {
  const databases = temporaryDatabases();
  const older = new Map<string, string>();
  const application = startApplication(databases, noLastWords, older);
  await application.startPersistence();
  application.add(written('xylophone'));
  // Earlier versions kept the notes there.
  older.set('ruvo-store-v1', 'xylophone');
  older.set('ruvo-store-v1:unreadable:1000', 'xylophone');
  await vi.advanceTimersByTimeAsync(3000);
  vi.useRealTimers();
  await vi.waitFor(async () => expect(await databases.exists('ruvo-last-good.db')).toBe(true));
  expect(await application.setAsideSummary()).toEqual({ files: 1, rows: 0 });
  const [file] = await application.setAsideFiles();
  expect(file?.name).toBe('older-notes-1000.json');
  expect(String(Buffer.from((await file?.read()) ?? []))).toBe('xylophone');
  application.reset();
  await application.forgetDeleted();
  expect([...older.values()].join()).not.toContain('xylophone');
  for (const name of readdirSync(databases.folder)) {
    expect(readFileSync(join(databases.folder, name)).includes('xylophone'), name).toBe(false);
  }
});

it('removes deleted text from the database and its newest copy within a day', async () => {
  const databases = temporaryDatabases();
  const application = startApplication(databases);
  await application.startPersistence();
  application.add(written('xylophone'));
  application.add(written('milk'));
  await vi.advanceTimersByTimeAsync(3000);
  const has = (word: string) =>
    readdirSync(databases.folder)
      .filter((name) => /^ruvo(-last-good)?\.db/.test(name))
      .some((name) => readFileSync(join(databases.folder, name)).includes(word));
  const sweepAfter = async (hours: number) => {
    vi.setSystemTime(Date.now() + hours * 3_600_000);
    await application.sweepDeleted();
    return [has('xylophone'), has('milk')];
  };
  expect(await sweepAfter(0)).toEqual([true, true]);
  application.remove('xylophone');
  await application.flushSaves();
  expect(await sweepAfter(1)).toEqual([true, true]);
  expect(await sweepAfter(12)).toEqual([false, true]);
});

it('opens its own notes without checking them first, and sets damaged ones aside later', async () => {
  vi.setSystemTime('2026-03-02');
  const databases = temporaryDatabases();
  const first = startApplication(databases);
  await first.startPersistence();
  first.add(written('today'));
  first.add({ ...written('old'), dayKey: '2026-01-02' });
  first.add({ ...written('older'), dayKey: '2026-01-02' });
  await first.flushSaves();
  await startApplication(databases).startPersistence();
  const db = await databases.open('ruvo.db');
  await db.run(`UPDATE blocks SET json = replace(json, 'segments', 'segmentz') WHERE id = 'old'`);

  const second = startApplication(databases);
  await second.startPersistence();
  expect(second.takeRecovery()).toBeNull();
  expect(Object.keys(second.notes().data.blocks)).toEqual(['today', 'old', 'older']);
  second.add(written('new'));
  await vi.advanceTimersByTimeAsync(10_000);
  await second.whenChecked();
  expect(second.takeRecovery()).toEqual({ kind: 'partial', dropped: 1 });
  expect(second.notes().data.days['2026-01-02']).toEqual(['older']);
  await second.flushSaves();
  expect(await readSetAsideRows(db)).toMatchObject([{ id: 'old' }]);

  await db.run(`UPDATE blocks SET json = replace(json, 'segments', 'segmentz') WHERE id = 'today'`);
  await db.close();
  const third = startApplication(databases);
  await third.startPersistence();
  expect(third.takeRecovery()).toEqual({ kind: 'partial', dropped: 1 });
  expect(Object.keys(third.notes().data.blocks)).toEqual(['older', 'new']);
});

it('counts and exports data that was set aside', async () => {
  const databases = temporaryDatabases();
  const damaged = 'no database at all '.repeat(500);
  writeFileSync(join(databases.folder, 'ruvo.db'), damaged);
  const first = startApplication(databases);
  await first.startPersistence();
  expect(first.takeRecovery()).toEqual({ kind: 'unreadable' });
  first.add(written('a'));
  await first.flushSaves();
  const db = await databases.open('ruvo.db');
  await db.run(`UPDATE blocks SET json = '{}'`);
  await db.close();

  const second = startApplication(databases);
  await second.startPersistence();
  expect(await second.setAsideSummary()).toEqual({ files: 1, rows: 1 });
  const files = await second.setAsideFiles();
  const read = await Promise.all(files.map(async (file) => String(Buffer.from(await file.read()))));
  expect(files[0]?.name).toBe('ruvo-unreadable-1000000.db');
  expect(read[0]).toBe(damaged);
  expect(JSON.parse(read.at(-1) ?? '')).toEqual([{ id: 'a', json: '{}', set_aside_at: 1_000_000 }]);
});

it('moves the notes to a new database when theirs is damaged while they are open', async () => {
  const databases = temporaryDatabases();
  let isFull = true;
  const first = startApplication({
    ...databases,
    open: async (name) => {
      const isFirst = (await databases.list()).length === 0;
      const db = await databases.open(name);
      const run: typeof db.run = async (sql, params) => {
        if (isFirst && first.notes().data.blocks.b) throw new Error('disk image is malformed');
        if (!isFirst && isFull) throw new Error('database or disk is full');
        return db.run(sql, params);
      };
      return { ...db, run };
    },
  });
  await first.startPersistence();
  first.add(written('a'));
  await first.flushSaves();
  first.add(written('b'));
  for (const reason of ['damaged', 'full', 'still full']) {
    expect(await first.retrySaves(), reason).toBe(false);
    await vi.advanceTimersByTimeAsync(1);
  }
  isFull = false;
  expect(await first.retrySaves()).toBe(true);
  expect(first.notes().saveFailed).toBe(false);
  expect(await first.setAsideSummary()).toEqual({ files: 1, rows: 0 });

  const second = startApplication(databases);
  await second.startPersistence();
  expect(Object.keys(second.notes().data.blocks)).toEqual(['a', 'b']);
});

it.each(['sqlite_autoindex_blocks_1', 'unreadable'])(
  'writes all notes into a new database when the page of %s is damaged',
  async (name) => {
    vi.setSystemTime('2026-03-02');
    const databases = temporaryDatabases();
    const first = startApplication(databases);
    await first.startPersistence();
    first.add(written('a'));
    first.add({ ...written('old'), dayKey: '2026-01-02' });
    await first.flushSaves();
    const db = await databases.open('ruvo.db');
    await db.run(`UPDATE blocks SET json = replace(json, 'segments', 'segmentz') WHERE id = 'old'`);
    await db.close();
    await damagePage(databases, name);

    const second = startApplication(databases);
    await second.startPersistence();
    second.add(written('b'));
    await second.flushSaves();
    await vi.advanceTimersByTimeAsync(10_000);
    await second.whenChecked();
    expect(second.takeRecovery()).toEqual({ kind: 'partial', dropped: 1 });
    await second.flushSaves();
    expect((await second.setAsideSummary()).files).toBe(1);

    const third = startApplication(databases);
    await third.startPersistence();
    expect(Object.keys(third.notes().data.blocks)).toEqual(['a', 'b']);
    await vi.advanceTimersByTimeAsync(10_000);
    await third.whenChecked();
    expect(third.takeRecovery()).toBeNull();
    vi.useRealTimers();
    await vi.waitFor(async () => expect(await databases.exists('ruvo-last-good.db')).toBe(true));
    await third.flushSaves();
  },
);
