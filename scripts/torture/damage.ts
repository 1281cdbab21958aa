import { randomBytes, randomInt } from 'node:crypto';
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { nodeDatabases } from '@/platform/database/node';
import { backUpDatabase } from '@/storage/copies';
import { launch } from '@/storage/launch';
import { applyPlan, LIVE_NAME, openNotes } from '@/storage/notesDatabase';
import { planWrites } from '@/storage/writePlan';
import { manyNotes } from '../bench/storage.ts';
import { stateAfter } from './typing.ts';

const NOTES = 60;
const PAGE = 4096;
const legacyStore = { get: async () => null, set: async () => {} };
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
  await backUpDatabase(databases, db, NOTES, Date.now());
  await db.close();

  for (let time = 0; time < count; time += 1) {
    const folder = newFolder();
    cpSync(whole, folder, { recursive: true });
    const file = join(folder, LIVE_NAME);
    const damage = DAMAGES[time % DAMAGES.length];
    if (damage) writeFileSync(file, damage(readFileSync(file)));
    const found = await launch({ databases: nodeDatabases(folder), legacyStore }).catch((cause) => {
      throw new Error(`Damaged notes don’t open (${folder})`, { cause });
    });
    await found.db.close();
    const { length } = Object.keys(found.state?.data.blocks ?? {});
    // The copy has all of them, so only a note that is set aside may be missing.
    if (length < NOTES && found.recovery?.kind !== 'partial') {
      throw new Error(`Notes are gone in silence (${folder})`);
    }
    if (length === 0) throw new Error(`The copy was of no use (${folder})`);
    rmSync(folder, { recursive: true });
  }
  rmSync(whole, { recursive: true });
}
