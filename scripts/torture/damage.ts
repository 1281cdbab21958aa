import { randomBytes, randomInt } from 'node:crypto';
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { validBlock } from '@/model/exchange/checkRecords';
import { nodeDatabases } from '@/platform/database/node';
import { backUpDatabase } from '@/storage/copies';
import { applyPlan, writeMeta } from '@/storage/notesDatabase';
import { LIVE_NAME, openNotes } from '@/storage/readNotes';
import { planWrites } from '@/storage/writePlan';
import { manyNotes } from '../bench/storage.ts';
import { failingDatabases, NO_FAULT } from './failingDatabases.ts';
import { hurry, runApplication, VERSION } from './runApplication.ts';
import { stateAfter } from './typing.ts';

const NOTES = 60;
const PAGE = 4096;
const newFolder = () => mkdtempSync(join(tmpdir(), 'vellumary-torture-'));

/** What a failing disk makes of a file: single bytes change, a page is garbage, or the end is gone. */
const DAMAGES: readonly ((bytes: Buffer) => Buffer)[] = [
  (bytes) => {
    for (let flips = randomInt(1, 20); flips > 0; flips -= 1) {
      bytes[randomInt(PAGE, bytes.length)] = randomInt(256);
    }
    return bytes;
  },
  (bytes) => {
    bytes.set(randomBytes(PAGE), PAGE * randomInt(bytes.length / PAGE));
    return bytes;
  },
  (bytes) => bytes.subarray(0, randomInt(1, bytes.length)),
];

/**
 * Damages the notes in many ways, with a copy beside them. Every start must open, with each note that
 * is not there told as lost or in the copy.
 */
export async function damageNotes(count: number): Promise<void> {
  const whole = newFolder();
  const databases = nodeDatabases(whole);
  const db = await openNotes(databases);
  await applyPlan(db, planWrites(null, { ...stateAfter(0), data: manyNotes(NOTES) }));
  await writeMeta(db, 'written_by', VERSION);
  await backUpDatabase(databases, db, NOTES, Date.now());
  await db.close();

  const endHurry = hurry(1000);
  for (let time = 0; time < count; time += 1) {
    const folder = newFolder();
    cpSync(whole, folder, { recursive: true });
    const file = join(folder, LIVE_NAME);
    const damage = DAMAGES[time % DAMAGES.length];
    if (damage) writeFileSync(file, damage(readFileSync(file)));
    await openDamaged(folder);
    rmSync(folder, { recursive: true });
  }
  endHurry();
  rmSync(whole, { recursive: true });
}

async function openDamaged(folder: string): Promise<void> {
  const { databases, end } = failingDatabases(nodeDatabases(folder), NO_FAULT);
  const application = runApplication(databases);
  await application.startPersistence().catch((cause) => {
    throw new Error(`Damaged notes don’t open (${folder})`, { cause });
  });
  const recoveries = [application.takeRecovery()];
  await application.whenChecked();
  recoveries.push(application.takeRecovery());
  await application.flushSaves();
  await end();
  const { blocks } = application.notes().data;
  const { length } = Object.keys(blocks);
  // The copy has all of them, so only a note that is set aside may be missing.
  if (length < NOTES && !recoveries.some((recovery) => recovery?.kind === 'partial')) {
    throw new Error(`Notes are gone in silence (${folder})`);
  }
  if (!Object.values(blocks).every(validBlock)) throw new Error(`A note is damaged (${folder})`);
  if (length === 0) throw new Error(`The copy was of no use (${folder})`);
}
