import { expect, it } from 'vitest';
import { aNote } from '@/testing/notes';
import { savedNotes, temporaryDatabases } from '@/testing/storage';
import { applyPlan } from '../database/notesDatabase';
import { openNotesFile } from '../database/readNotes';
import { planWrites } from '../database/writePlan';
import { DAY_MS } from './ageOf';
import { copyDatabase, savedCopies } from './copies';

it('keeps copies of this start, of yesterday and of the day before', async () => {
  const databases = temporaryDatabases();
  const db = await openNotesFile(databases);
  await applyPlan(db, planWrites(null, savedNotes(aNote('a'))));
  const HOUR = DAY_MS / 24;
  for (let hour = 0; hour <= 24 * 5; hour += 6) {
    await copyDatabase(databases, db, 1, 1 + hour * HOUR);
  }
  await db.close();
  const ages = (await savedCopies(databases)).map(
    ({ savedAt }) => 24 * 5 - ((savedAt ?? 0) - 1) / HOUR,
  );
  expect(ages[0]).toBe(0);
  expect(ages[1]).toBeGreaterThan(0);
  expect(ages[1]).toBeLessThanOrEqual(30);
  expect(ages[2]).toBeGreaterThanOrEqual(24);
  expect(ages[2]).toBeLessThanOrEqual(60);
});
