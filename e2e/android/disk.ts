import type { NoteData } from '@/model/records';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { databases } from '@/platform/database';
import { applyPlan } from '@/storage/database/notesDatabase';
import { planWrites } from '@/storage/database/writePlan';
import { launch } from '@/storage/launch/launch';

const legacyStore = { get: async () => null, set: async () => {}, keys: async () => [] };

/** Opens the database of the simulated phone, without starting the application. The caller closes it. */
export const openDisk = () => launch({ databases, legacyStore });

/** Saves notes for the next start of the application. */
export async function saveOnDisk(data: NoteData, settings: Partial<Settings> = {}): Promise<void> {
  const { db } = await openDisk();
  await applyPlan(db, planWrites(null, { data, settings: { ...DEFAULT_SETTINGS, ...settings } }));
  await db.close();
}

/** The saved notes and settings, as the next start would find them. */
export async function readDisk() {
  const { db, state } = await openDisk();
  await db.close();
  return state;
}
