import { deepStrictEqual } from 'node:assert';
import { cpSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { nodeDatabases } from '@/platform/database/node';
import type { Database, Databases } from '@/platform/database/types';
import { copyDatabase } from '@/storage/copies/copies';
import { applyPlan } from '@/storage/database/notesDatabase';
import { LIVE_NAME, openNotesFile } from '@/storage/database/readNotes';
import { planWrites } from '@/storage/database/writePlan';
import { type Fault, failingDatabases, NO_FAULT } from './failingDatabases.ts';
import { hurry, runApplication } from './runApplication.ts';
import { stateAfter } from './typing.ts';

const newFolder = () => mkdtempSync(join(tmpdir(), 'vellumary-torture-'));
const plain = (value: unknown) => JSON.parse(JSON.stringify(value));
const TWO_DAYS = 2 * 24 * 60 * 60 * 1000;

async function writeNotes(
  folder: string,
  change: (db: Database) => Promise<void> = async () => {},
) {
  const databases = nodeDatabases(folder);
  const db = await openNotesFile(databases);
  await applyPlan(db, planWrites(null, stateAfter(20)));
  for (const age of [3, 2, 1]) await copyDatabase(databases, db, 5, Date.now() - age * TWO_DAYS);
  await change(db);
  await db.close();
}

/** What the application may find at its start. */
const SITUATIONS: Readonly<Record<string, (folder: string) => Promise<void>>> = {
  nothing: async () => {},
  notes: writeNotes,
  'an unreadable note': (folder) =>
    writeNotes(folder, (db) => db.run(`UPDATE blocks SET json = '{' WHERE id = 'note4'`)),
  'notes of an older version': (folder) =>
    writeNotes(folder, (db) => db.run(`UPDATE meta SET value = '2' WHERE key = 'store_version'`)),
  'a damaged database': async (folder) => {
    await writeNotes(folder);
    writeFileSync(join(folder, LIVE_NAME), 'no database at all '.repeat(500));
  },
};

/**
 * Starts the application, types, makes a copy and ends, while one call fails. Then the next start must find all notes.
 */
async function runWith(databases: Databases, fault: Fault) {
  const failing = failingDatabases(databases, fault);
  const application = runApplication(failing.databases);
  // After a failed start, the user presses "Try Again".
  await application.startPersistence().catch(application.startPersistence);
  const opened = plain(application.notes().data);

  for (let step = 0; step < 3; step += 1) application.type();
  const saved = await application.flushSaves().then(
    () => true,
    () => false,
  );
  if (application.notes().saveFailed === saved) {
    throw new Error('The user was not told whether saving works');
  }
  if (!saved && !(await application.retrySaves())) throw new Error('Saving never worked again');
  if (application.notes().saveFailed) throw new Error('The user still reads that saving fails');
  await pause(5);
  application.type();
  if (!(await application.retrySaves()) && !(await application.retrySaves())) {
    throw new Error('Saving never worked again');
  }
  await failing.end();

  const next = runApplication(databases);
  await next.startPersistence();
  const { data, settings } = application.notes();
  deepStrictEqual(plain(next.notes().data), plain(data));
  deepStrictEqual(plain(next.notes().settings), plain(settings));
  return { opened, wasHit: failing.wasHit() };
}

/** Runs every situation again and again, each time with another failing call. Resolves to the number of failures. */
export async function failEveryCall(): Promise<number> {
  const endHurry = hurry(1000);
  let failures = 0;
  for (const [situation, prepare] of Object.entries(SITUATIONS)) {
    const prepared = newFolder();
    await prepare(prepared);
    const run = async (fault: Fault) => {
      const folder = newFolder();
      cpSync(prepared, folder, { recursive: true });
      const result = await runWith(nodeDatabases(folder), fault).catch((error) => {
        const what = `Call ${fault.call} ${fault.afterwards ? 'after' : 'before'} its work`;
        throw new Error(`${what} failed, on finding ${situation} (${folder})`, { cause: error });
      });
      rmSync(folder, { recursive: true });
      return result;
    };
    const { opened } = await run(NO_FAULT);
    for (const afterwards of [false, true]) {
      for (let call = 1; ; call += 1) {
        const result = await run({ call, afterwards });
        if (!result.wasHit) break;
        deepStrictEqual(result.opened, opened);
        failures += 1;
      }
    }
    rmSync(prepared, { recursive: true });
  }
  endHurry();
  return failures;
}
