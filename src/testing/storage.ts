import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { onTestFinished } from 'vitest';
import type { Block } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { nodeDatabases } from '@/platform/database/node';
import type { Databases } from '@/platform/database/types';
import { LIVE_NAME } from '@/storage/database/readNotes';
import { noteData } from './notes';

/** A saved state with these notes and the default settings. */
export function savedNotes(...blocks: readonly Block[]): SavedState {
  return { data: noteData(blocks), settings: DEFAULT_SETTINGS };
}

/** A folder that is deleted after the test. */
export function temporaryFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return folder;
}

/** Damages the first page of a table or an index in the database. */
export async function damagePage(
  { folder }: { readonly folder: string },
  name: string,
  damage: (page: Buffer) => unknown = (page) => page.fill(7),
): Promise<void> {
  const file = join(folder, LIVE_NAME);
  const db = new DatabaseSync(file);
  db.exec('PRAGMA wal_checkpoint(TRUNCATE)');
  const found = db.prepare('SELECT rootpage FROM sqlite_schema WHERE name = ?').get(name);
  db.close();
  const bytes = readFileSync(file);
  const start = 4096 * (Number(found?.rootpage) - 1);
  damage(bytes.subarray(start, start + 4096));
  writeFileSync(file, bytes);
}

export function temporaryDatabases(): Databases & { readonly folder: string } {
  const folder = temporaryFolder();
  return { ...nodeDatabases(folder), folder };
}
