import { mkdirSync, readFileSync, truncateSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { describe, expect, it, vi } from 'vitest';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';
import type { Database, Databases } from '@/platform/database/types';
import { aNote, aPage, noteData } from '@/testing/notes';
import { damagePage, savedNotes, temporaryDatabases } from '@/testing/storage';
import { DAY_MS } from '../copies/ageOf';
import { copyDatabase } from '../copies/copies';
import { STORE_VERSION } from '../database/migrations';
import { applyPlan, readSetAsideRows, writeMeta } from '../database/notesDatabase';
import { LIVE_NAME, readMeta } from '../database/readNotes';
import { planWrites } from '../database/writePlan';
import { launch } from './launch';
import { recoveryMessage } from './launchRecovery';
import type { KeyValueStore } from './legacyStore';

function legacyStore(values: Record<string, string> = {}): KeyValueStore & typeof values {
  return Object.assign(values, {
    get: async (key: string) => values[key] ?? null,
    set: async (key: string, value: string) => {
      values[key] = value;
    },
    keys: async () => Object.keys(values),
  });
}

/** Simulates one run of the application: launches, calls `use` with the open database, and closes it. */
async function start(
  databases: Databases,
  use: (db: Database) => Promise<unknown> = async () => {},
  store = legacyStore(),
) {
  const { db, lastKept: _, ...found } = await launch({ databases, legacyStore: store });
  await use(db);
  await db.close();
  return found;
}

const write = (state: SavedState) => (db: Database) => applyPlan(db, planWrites(null, state));
const run = (sql: string) => (db: Database) => db.run(sql);

describe('launch', () => {
  it('starts empty, and then loads what was saved', async () => {
    const databases = temporaryDatabases();
    const empty = { state: null, recovery: null };
    expect(await start(databases)).toEqual(empty);
    const unasked = legacyStore();
    unasked.get = () => Promise.reject(new Error('The older store is read only once.'));
    expect(await start(databases, undefined, unasked)).toEqual(empty);

    const state: SavedState = {
      data: noteData([aNote('a'), aNote('b', { pageId: 'p' })], [aPage('p')]),
      settings: { ...DEFAULT_SETTINGS, onboarded: true },
    };
    await start(databases, write(state));
    expect(await start(databases)).toEqual({ state, recovery: null });
  });

  it('keeps texts exactly as they are', async () => {
    const databases = temporaryDatabases();
    const title = `"quotes" \\ ’ \u0000 \u2028 😀 and half of one: \ud83d`;
    const state = savedNotes(aNote('a', { title }));
    await start(databases, write(state));
    expect((await start(databases)).state).toEqual(state);
  });

  it('sets unreadable notes aside, and brings them back once they can be read', async () => {
    const databases = temporaryDatabases();
    const state = savedNotes(aNote('a'), aNote('b'));
    await start(databases, write(state));
    // A later version may have written it so.
    await start(
      databases,
      run(`UPDATE blocks SET json = json_remove(json, '$.title') WHERE id = 'a'`),
    );

    const partial = await start(databases, async (db) => {
      expect(await readSetAsideRows(db)).toMatchObject([{ id: 'a' }]);
      expect(await db.all('SELECT ids FROM days')).toEqual([{ ids: '["b"]' }]);
    });
    expect(partial).toEqual({
      state: savedNotes(aNote('b')),
      recovery: { kind: 'partial', dropped: 1 },
    });
    expect((await start(databases)).recovery).toBeNull();

    await start(databases, run(`UPDATE unreadable SET json = json_set(json, '$.title', '')`));
    const returned = await start(databases);
    expect(returned.recovery).toEqual({ kind: 'returned', count: 1 });
    expect(returned.state?.data.days).toEqual({ '2026-03-02': ['b', 'a'] });
    expect(await start(databases)).toEqual({ state: returned.state, recovery: null });
  });

  it('migrates notes of an older version once', async () => {
    const databases = temporaryDatabases();
    await start(databases, write(savedNotes(aNote('a'))));
    await start(databases, run(`UPDATE meta SET value = '2' WHERE key = 'store_version'`));
    const found = await start(databases, async (db) => {
      expect(await readMeta(db)).toMatchObject({ version: STORE_VERSION });
    });
    expect(found).toEqual({ state: savedNotes(aNote('a')), recovery: null });
  });

  it('moves large settings of an older version to rows of their own', async () => {
    const databases = temporaryDatabases();
    const settings = { ...DEFAULT_SETTINGS, theme: 'rose', syncTombstones: { gone: 1 } };
    const state = { ...savedNotes(aNote('a')), settings };
    await start(databases, async (db) => {
      await write(state)(db);
      await db.run(`DELETE FROM meta WHERE key LIKE 'settings:%'`);
      await writeMeta(db, 'settings', JSON.stringify(settings));
    });
    const found = await start(databases, async (db) => {
      const rows = new Map((await readMeta(db)).settings.map(({ key, value }) => [key, value]));
      expect(rows.get('settings')).not.toContain('gone');
      expect(rows.get('settings:syncTombstones')).toBe('{"gone":1}');
    });
    expect(found).toEqual({ state, recovery: null });
    expect(await start(databases)).toEqual({ state, recovery: null });
  });

  it('doesn’t open notes of a newer version', async () => {
    const databases = temporaryDatabases();
    await start(databases, write(savedNotes(aNote('a'))));
    await start(
      databases,
      run(`UPDATE meta SET value = '${STORE_VERSION + 1}' WHERE key = 'store_version'`),
    );
    const before = readFileSync(join(databases.folder, 'ruvo.db'));
    await expect(start(databases)).rejects.toMatchObject({ why: 'newer' });
    expect(readFileSync(join(databases.folder, 'ruvo.db'))).toEqual(before);
  });

  it('opens its own notes even if their version number is damaged', async () => {
    const databases = temporaryDatabases();
    const open = () => launch({ databases, legacyStore: legacyStore(), version: '1.0.0' });
    const first = await open();
    await write(savedNotes(aNote('a')))(first.db);
    await first.db.close();
    for (const damaged of ['7', '7', '2']) {
      const { db } = await open();
      await run(`UPDATE meta SET value = '${damaged}' WHERE key = 'store_version'`)(db);
      await db.close();
    }
    const { db, ...found } = await open();
    expect(found).toMatchObject({ state: savedNotes(aNote('a')), recovery: null });
    expect(await readMeta(db)).toMatchObject({ version: STORE_VERSION, writtenBy: '1.0.0' });
    await db.close();
  });

  it('reads the notes although the disk has no room for the file that connections share', async () => {
    const databases = temporaryDatabases();
    const state = savedNotes(aNote('a'));
    await start(databases, write(state));
    // Nothing can be written under this name.
    mkdirSync(join(databases.folder, `${LIVE_NAME}-shm`));
    expect(await start(databases)).toEqual({ state, recovery: null });
  });

  it('waits for a database that is busy for a moment, but not for ever', async () => {
    vi.useFakeTimers({ now: 0 });
    const databases = temporaryDatabases();
    let busyUntil = 1000;
    const open: Databases['open'] = (name) =>
      Date.now() < busyUntil
        ? Promise.reject(new Error('database is locked'))
        : databases.open(name);
    const patient = start({ ...databases, open });
    await vi.advanceTimersByTimeAsync(5000);
    expect(await patient).toEqual({ state: null, recovery: null });

    busyUntil = Number.POSITIVE_INFINITY;
    const refused = expect(start({ ...databases, open })).rejects.toMatchObject({
      why: 'unavailable',
    });
    await vi.advanceTimersByTimeAsync(5000);
    await refused;
    vi.useRealTimers();
  });
});

describe('launch with a damaged or missing database', () => {
  const old = savedNotes(aNote('a'));

  /** Notes with a last-good copy that is older than their latest change. */
  async function withCopy(now = 5000) {
    const databases = temporaryDatabases();
    await start(databases, async (db) => {
      await write(old)(db);
      await copyDatabase(databases, db, 1, now);
      await write(savedNotes(aNote('a'), aNote('b')))(db);
    });
    return databases;
  }
  const setAside = async (databases: Databases) =>
    (await databases.list()).filter((name) => name.startsWith('ruvo-unreadable-'));
  const damage = (folder: string, name: string) =>
    writeFileSync(join(folder, name), 'no database at all '.repeat(500));

  it.each(['damaged', 'missing'])('restores the last good copy of a %s one', async (how) => {
    const databases = await withCopy();
    if (how === 'damaged') damage(databases.folder, 'ruvo.db');
    else await databases.remove('ruvo.db');
    const isKept = how === 'damaged';
    const recovery = {
      kind: 'lastGood',
      savedAt: 5000,
      dropped: 0,
      lostSettings: false,
      isKept,
    } as const;
    expect(await start(databases)).toEqual({ state: old, recovery });
    expect(recoveryMessage(recovery, String).message.includes('kept')).toBe(isKept);
    expect(await start(databases)).toEqual({ state: old, recovery: null });
    expect(await setAside(databases)).toHaveLength(isKept ? 1 : 0);
  });

  it('says that it couldn’t read the notes when only damaged copies are left, and keeps those', async () => {
    const databases = await withCopy();
    await start(databases, (db) => copyDatabase(databases, db, 2, 5000 + 2 * DAY_MS));
    damage(databases.folder, 'ruvo-last-good.db');
    truncateSync(join(databases.folder, 'ruvo-last-good-2.db'), 5000);
    const damaged = await Promise.all(
      ['ruvo-last-good.db', 'ruvo-last-good-2.db'].map(databases.read),
    );
    await databases.remove('ruvo.db');
    const found = await start(databases, write(savedNotes(aNote('new'))));
    expect(found).toEqual({ state: null, recovery: { kind: 'unreadable' } });

    // Make copies on the following days, which would replace the damaged ones.
    for (const day of [3, 4, 5]) {
      const { recovery } = await start(databases, (db) =>
        copyDatabase(databases, db, 1, day * DAY_MS),
      );
      expect(recovery).toBeNull();
    }
    const kept = await Promise.all((await setAside(databases)).map(databases.read));
    expect(kept).toHaveLength(2);
    expect(kept).toEqual(expect.arrayContaining(damaged));
  });

  it('keeps a damaged copy when it uses an older one, and counts the lost notes', async () => {
    const databases = await withCopy();
    await start(databases, (db) => copyDatabase(databases, db, 2, 5000 + 2 * DAY_MS));
    damage(databases.folder, 'ruvo-last-good.db');
    const older = await databases.open('ruvo-last-good-2.db');
    await older.run(`INSERT INTO blocks VALUES ('b', '2026-03-02', '{')`);
    await older.close();
    await databases.remove('ruvo.db');
    const found = await start(databases);
    const recovery = {
      kind: 'lastGood',
      savedAt: 5000,
      dropped: 1,
      lostSettings: false,
      isKept: true,
    } as const;
    expect(found).toEqual({ state: old, recovery });
    expect(await setAside(databases)).toHaveLength(2);
    const { message } = recoveryMessage(recovery, () => 'Monday');
    expect(message).toMatch(/on Monday\. One note in there couldn’t be read\. The unreadable copy/);
  });

  it('keeps a damaged copy with the latest notes, though an older one is whole', async () => {
    const databases = await withCopy();
    await start(databases, (db) => copyDatabase(databases, db, 2, 5000 + 2 * DAY_MS));
    damage(databases.folder, 'ruvo-last-good.db');
    await databases.remove('ruvo.db');
    expect(await start(databases)).toMatchObject({ state: old, recovery: { isKept: true } });
    expect(await setAside(databases)).toHaveLength(1);
  });

  it('notices that a copy has lost all its rows', async () => {
    const databases = await withCopy();
    const copy = await databases.open('ruvo-last-good.db');
    await copy.run('DELETE FROM blocks');
    await copy.close();
    await databases.remove('ruvo.db');
    expect(await start(databases)).toEqual({ state: null, recovery: { kind: 'unreadable' } });
    expect(await setAside(databases)).toHaveLength(1);
  });

  it('prefers the latest copy to one that was made while the clock was ahead', async () => {
    const databases = await withCopy(Date.now() + 365 * DAY_MS);
    const latest = await start(databases, (db) => copyDatabase(databases, db, 2, Date.now()));
    damage(databases.folder, 'ruvo.db');
    expect((await start(databases)).state).toEqual(latest.state);
  });

  it('restores the last good copy when the names of the tables are damaged', async () => {
    const databases = await withCopy();
    const file = join(databases.folder, 'ruvo.db');
    const text = readFileSync(file, 'latin1');
    writeFileSync(file, text.replace('CREATE TABLE days', 'CREATE TABLF days'), 'latin1');
    expect((await start(databases)).state).toEqual(old);
  });

  it('moves notes that can be read but not written to a new database', async () => {
    const databases = await withCopy();
    const latest = await start(
      databases,
      run(`UPDATE meta SET value = '2' WHERE key = 'store_version'`),
    );
    await damagePage(databases, 'sqlite_autoindex_meta_1');
    const found = await start(databases);
    expect(found).toMatchObject({ state: latest.state, recovery: { kind: 'lastGood' } });
    expect(await start(databases)).toEqual({ state: latest.state, recovery: null });
  });

  /** Hides the last row on the first page of a table, by reducing that page's number of rows. */
  const hideLastRow = (databases: { readonly folder: string }, table: string) =>
    damagePage(databases, table, (page) => page.writeUInt8(page.readUInt8(4) - 1, 4));

  it('restores notes that a damaged byte hides from the copies, and counts the lost ones', async () => {
    const databases = await withCopy();
    await start(
      databases,
      write(savedNotes(aNote('c'), aNote('b'), aNote('a', { title: 'Edited' }))),
    );
    await hideLastRow(databases, 'blocks');
    const found = await start(databases);
    expect(found.recovery?.kind).toBe('lastGood');
    expect(found.state).toEqual(savedNotes(aNote('c'), aNote('b'), aNote('a')));
    expect(await start(databases)).toEqual({ state: found.state, recovery: null });

    await start(databases, write(savedNotes(aNote('c'), aNote('a'), aNote('b'), aNote('new'))));
    await hideLastRow(databases, 'blocks');
    expect(await start(databases)).toEqual({
      state: savedNotes(aNote('c'), aNote('a'), aNote('b')),
      recovery: { kind: 'partial', dropped: 1, lostSettings: false },
    });
  });

  it.each([
    ['unreadable', `UPDATE meta SET value = '{"schedules":[' WHERE key = 'settings'`],
    ['hidden by a wrong byte', `UPDATE meta SET key = 'sattings' WHERE key = 'settings'`],
  ])('takes settings from a copy when they are %s', async (_, damaging) => {
    const settings = { ...DEFAULT_SETTINGS, onboarded: true };
    const latest = savedNotes(aNote('a'), aNote('b'));
    const databases = temporaryDatabases();
    await start(databases, write(latest));
    await start(databases, run(damaging));
    const recovery = { kind: 'partial', dropped: 1, lostSettings: true } as const;
    expect(await start(databases)).toEqual({ state: latest, recovery });
    expect(recoveryMessage(recovery, String).title).toBe('Some settings couldn’t be read');

    await start(databases, async (db) => {
      await write({ ...old, settings })(db);
      await copyDatabase(databases, db, 1, Date.now());
      await write(latest)(db);
      await run(damaging)(db);
    });
    const found = await start(databases);
    expect(found).toMatchObject({
      state: { ...latest, settings },
      recovery: { kind: 'lastGood', dropped: 0 },
    });
    expect(await start(databases)).toEqual({ state: found.state, recovery: null });
  });

  it('notices missing notes by their number', async () => {
    const databases = await withCopy();
    const lose = (ids: string) =>
      start(databases, async (db) => {
        await run(`DELETE FROM blocks WHERE id IN ${ids}`)(db);
        await run(`UPDATE days SET ids = '["b"]'`)(db);
      });
    await lose(`('a')`);
    const found = await start(databases);
    expect(found.recovery).toMatchObject({ kind: 'lastGood', dropped: 0 });
    expect(found.state).toEqual(savedNotes(aNote('b'), aNote('a')));
    await start(databases, write(savedNotes(aNote('b'), aNote('a'), aNote('new'))));
    await lose(`('new')`);
    expect((await start(databases)).recovery).toMatchObject({ kind: 'partial', dropped: 1 });
  });

  it('restores only the notes on a damaged page of the database from a copy', async () => {
    const databases = temporaryDatabases();
    const long = (id: string, title: string) => aNote(id, { title: title.repeat(200) });
    const ids = Array.from({ length: 40 }, (_, index) => `n${index}`);
    const notes = (title: string) => savedNotes(...ids.map((id) => long(id, title)));
    await start(databases, async (db) => {
      await write(notes('earlier'))(db);
      await copyDatabase(databases, db, 40, 5000);
      await write(notes('latest!'))(db);
    });
    const file = join(databases.folder, 'ruvo.db');
    const bytes = readFileSync(file);
    const at = bytes.toString('latin1').search(/"id":"n20"[^{}]*"latest!/);
    writeFileSync(file, bytes.fill(7, at - (at % 4096), at - (at % 4096) + 4096));
    const found = await start(databases);
    expect(found.recovery).toMatchObject({ kind: 'lastGood', dropped: 0 });
    const titles = Object.values(found.state?.data.blocks ?? {}).map(({ title }) =>
      title.slice(0, 7),
    );
    expect(titles).toHaveLength(40);
    expect(titles.filter((title) => title === 'latest!').length).toBeGreaterThan(30);
    expect(found.state?.data.blocks.n20?.title).toMatch(/^earlier/);
  });

  it('uses the next copy when the newest is damaged, too', async () => {
    const databases = await withCopy();
    await databases.move('ruvo-last-good.db', 'ruvo-last-good-3.db');
    damage(databases.folder, 'ruvo-last-good.db');
    damage(databases.folder, 'ruvo.db');
    expect((await start(databases)).state).toEqual(old);
  });

  it('reports a recovery at the next start if the disk was full during it', async () => {
    const databases = await withCopy();
    damage(databases.folder, 'ruvo.db');
    const run = async (db: Database, sql: string, params?: readonly (string | number | null)[]) => {
      if (params?.includes('legacy_imported')) throw new Error('database or disk is full');
      await db.run(sql, params);
    };
    const open = async (name: string) => {
      const db = await databases.open(name);
      return { ...db, run: (...what: Parameters<Database['run']>) => run(db, ...what) };
    };
    await expect(start({ ...databases, open })).rejects.toThrow('full');
    expect(await start(databases)).toMatchObject({ state: old, recovery: { kind: 'lastGood' } });
  });

  it('keeps what it can’t read and starts empty when there is no copy', async () => {
    const databases = temporaryDatabases();
    await start(databases, write(old));
    truncateSync(join(databases.folder, 'ruvo.db'), 5000);
    const damaged = readFileSync(join(databases.folder, 'ruvo.db'));
    expect(await start(databases)).toEqual({ state: null, recovery: { kind: 'unreadable' } });
    const name = (await databases.list()).find((file) => file !== 'ruvo.db') ?? '';
    expect(await databases.read(name)).toEqual(damaged);
  });

  it('refuses when the best copy is of a newer version', async () => {
    const databases = await withCopy();
    const copy = await databases.open('ruvo-last-good.db');
    await copy.run(`UPDATE meta SET value = '${STORE_VERSION + 1}' WHERE key = 'store_version'`);
    await copy.close();
    damage(databases.folder, 'ruvo.db');
    await expect(start(databases)).rejects.toMatchObject({ why: 'newer' });
    expect(await databases.list()).toHaveLength(2);
  });

  it.each(['blocks', 'pages'])('takes damaged rows of %s from a copy', async (table) => {
    const databases = temporaryDatabases();
    // Without its page, the note would be put openly on its day.
    const diary = aPage('diary', { title: 'Diary', locked: true });
    const notes = [aNote('a', { title: 'Secret', pageId: 'diary' }), aNote('b', { title: 'Milk' })];
    const state = { ...savedNotes(), data: noteData(notes, [diary]) };
    await start(databases, async (db) => {
      await write(state)(db);
      await copyDatabase(databases, db, 3, 5000);
      await run(`UPDATE ${table} SET json = substr(json, 2)`)(db);
    });
    expect(await start(databases)).toMatchObject({ state, recovery: { dropped: 0 } });
    expect(await start(databases)).toEqual({ state, recovery: null });
  });
});

describe('launch with an older store', () => {
  const main = (id: string, version?: number) =>
    JSON.stringify({ state: { data: { ...noteData([aNote(id)]), pages: undefined } }, version });
  const lastGood = JSON.stringify({ value: main('old'), savedAt: 7000 });

  it.each([
    ['the main value', { main: main('a', 2) }, 'a', null, 0],
    [
      'the last good value',
      { lastGood },
      'old',
      { kind: 'lastGood', savedAt: 7000, dropped: 0, isKept: false },
      0,
    ],
    [
      'the last good value for a damaged one',
      { main: '{', lastGood },
      'old',
      { kind: 'lastGood', savedAt: 7000, dropped: 0, isKept: true },
      1,
    ],
    ['nothing', { main: '{' }, undefined, { kind: 'unreadable' }, 1],
    [
      'what is left of a damaged value',
      { main: main('a').replace('"blocks":{', '"blocks":{"x":null,'), lastGood },
      'a',
      { kind: 'partial', dropped: 1 },
      1,
    ],
  ])('imports %s', async (_, values: { main?: string; lastGood?: string }, id, recovery, kept) => {
    const store = legacyStore({
      ...(values.main && { 'ruvo-store-v1': values.main }),
      ...(values.lastGood && { 'ruvo-store-v1:last-good': values.lastGood }),
    });
    const databases = temporaryDatabases();
    const found = await start(databases, undefined, store);
    expect(found.recovery).toEqual(recovery);
    expect(Object.keys(found.state?.data.blocks ?? {})).toEqual(id ? [id] : []);
    expect(Object.keys(store).filter((key) => key.includes(':unreadable:'))).toHaveLength(kept);
    expect((await start(databases)).state).toEqual(found.state);
  });
});
