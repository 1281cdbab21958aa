import type { SavedState } from '@/model/savedState';
import { now } from '@/platform/clock';
import type { Database, Databases } from '@/platform/database/types';
import { moveDatabaseAside } from './copies';
import { classifyOpenError } from './launchPlan';
import { applyPlan } from './notesDatabase';
import { closeQuietly, LIVE_NAME, openNotes } from './readNotes';
import { isEmptyPlan, planWrites } from './writePlan';

export type LiveNotes = {
  /** The open connection. It is another one after a damaged database was replaced. */
  readonly db: Database;
  /**
   * Writes what changed between two states, all of it or nothing. The next one has the last words of
   * this number.
   */
  write(previous: SavedState | null, next: SavedState, lastWords: number): Promise<void>;
};

/**
 * The notes on disk while the application runs. When a write finds the database damaged, the notes
 * are still all in memory: the next write sets that database aside and puts them into a new one.
 * Otherwise no save would ever succeed again, and the next start would find only an older copy.
 */
export function createLiveNotes(databases: Databases, opened: Database): LiveNotes {
  let db = opened;
  let isDamaged = false;
  /** A new database holds nothing of what was written before. */
  let isNew = false;

  async function replace(): Promise<void> {
    await closeQuietly(db);
    if (await databases.exists(LIVE_NAME)) await moveDatabaseAside(databases, now());
    db = await openNotes(databases);
    isDamaged = false;
    isNew = true;
  }

  return {
    get db() {
      return db;
    },
    async write(previous, next, lastWords) {
      if (isDamaged) await replace();
      const plan = planWrites(isNew ? null : previous, next);
      if (isEmptyPlan(plan)) return;
      try {
        await applyPlan(db, plan, lastWords);
        isNew = false;
      } catch (error) {
        isDamaged = classifyOpenError(error) === 'corrupt';
        throw error;
      }
    },
  };
}
