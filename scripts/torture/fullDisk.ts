import { deepStrictEqual, strictEqual } from 'node:assert';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import { nodeDatabases } from '@/platform/database/node';
import type { Database } from '@/platform/database/types';
import { runApplication } from './runApplication.ts';

/**
 * Writes a long note on a full disk, goes on typing, and then frees space. `max_page_count` simulates the full disk:
 * SQLite reports the same error.
 */
export async function fillDisk(): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-torture-'));
  const databases = nodeDatabases(folder);
  const opened: Database[] = [];
  const application = runApplication({
    ...databases,
    open: async (name) => {
      const db = await databases.open(name);
      opened.push(db);
      return db;
    },
  });
  const limitPages = (count: number) => opened[0]?.exec(`PRAGMA max_page_count = ${count}`);
  const { notes, store, type, flushSaves, retrySaves } = application;

  await application.startPersistence();
  type();
  await flushSaves();
  const before = notes().data;

  await limitPages(1);
  const long = {
    ...makeBlock('text', '2026-03-02'),
    title: 'All work and no play '.repeat(10_000),
  };
  store.setState(({ data }) => ({ data: insertBlock(data, long) }));
  strictEqual(await retrySaves(), false, 'A save on a full disk can’t have worked');
  type();
  strictEqual(await retrySaves(), false);
  strictEqual(notes().saveFailed, true, 'The user was not told that saving fails');
  deepStrictEqual(await notesOnDisk(folder), plain(before), 'What was saved before must stay');

  await limitPages(1_000_000);
  strictEqual(await retrySaves(), true, 'There is room again, but saving doesn’t work');
  strictEqual(notes().saveFailed, false, 'The user still reads that saving fails');
  deepStrictEqual(await notesOnDisk(folder), plain(notes().data));
  await opened[0]?.close();
  rmSync(folder, { recursive: true });
}

const plain = (value: unknown) => JSON.parse(JSON.stringify(value));

async function notesOnDisk(folder: string) {
  const next = runApplication(nodeDatabases(folder));
  await next.startPersistence();
  return plain(next.notes().data);
}
