import { deepStrictEqual } from 'node:assert';
import { nodeDatabases } from '@/platform/database/node';
import { savedCopies } from '@/storage/copies/copies';
import { launch } from '@/storage/launch/launch';
import { stateAfter, stepsIn } from './typing.ts';

const legacyStore = { get: async () => null, set: async () => {}, keys: async () => [] };

/**
 * Opens the notes in a folder as the next start would. They must be exactly the notes after some step of `typeStep`,
 * without a recovery, and the copies mustn't be damaged. Resolves to the number of that step.
 */
export async function checkNotes(folder: string): Promise<number> {
  const databases = nodeDatabases(folder);
  const { db, state, recovery } = await launch({ databases, legacyStore });
  const integrity = await db.all<{ integrity_check: string }>('PRAGMA integrity_check');
  const copies = await savedCopies(databases);
  await db.close();

  const problem = (what: string) => new Error(`${what} in ${folder}`);
  if (recovery) throw problem(`The notes needed recovery (${recovery.kind})`);
  if (integrity[0]?.integrity_check !== 'ok') throw problem('The database is damaged');
  if (copies.some(({ notes }) => notes === null)) throw problem('A copy is damaged');
  const steps = state ? stepsIn(state) : 0;
  deepStrictEqual(
    JSON.parse(JSON.stringify(state ?? stateAfter(0))),
    JSON.parse(JSON.stringify(stateAfter(steps))),
  );
  return steps;
}
