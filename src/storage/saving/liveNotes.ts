import { isKind } from '@/model/exchange/settingsKinds';
import { isSame } from '@/model/isSame';
import type { Millis } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { now } from '@/platform/clock';
import type { Database, Databases } from '@/platform/database/types';
import { ageOf, DAY_MS } from '../copies/ageOf';
import { copyDatabase, moveDatabaseAside } from '../copies/copies';
import { classifyOpenError } from '../database/damage';
import { applyPlan, checkPages, copyAside, sweep, writeMeta } from '../database/notesDatabase';
import {
  closeQuietly,
  LIVE_NAME,
  type MetaKey,
  openNotesFile,
  readMeta,
} from '../database/readNotes';
import { isEmptyPlan, planWrites, type WritePlan } from '../database/writePlan';

export type LiveNotes = {
  /** The open connection. It changes when a damaged database is replaced. */
  readonly db: Database;
  /**
   * Writes what changed between two states, all of it or nothing, and resolves to the number of characters
   * written. `next` includes the changes that closing pages kept, up to the number `lastKept`.
   */
  write(previous: SavedState | null, next: SavedState, lastKept: number): Promise<number>;
  /** Copies notes to the set-aside rows, as they are on disk. Call it before deleting them. */
  keepAside(ids: readonly string[]): Promise<void>;
  /** Makes the newest last-good copy, unless nothing was written since the last one. */
  makeCopy(noteCount: number): Promise<void>;
  /**
   * Removes the text of deleted notes from the file, and makes a new last-good copy without it. Does nothing
   * if nothing was written since the last sweep, or if that was less than half a day ago.
   */
  sweep(noteCount: number): Promise<void>;
};

/** A sweep rewrites the whole file, and saves must wait for it. */
const SWEEP_AGAIN_MS: Millis = DAY_MS / 2;

/**
 * The notes on disk while the application runs. They are all in memory too, so when their database is
 * found to be damaged, it is set aside and they are written into a new one. Otherwise a save would
 * always fail, or be lost on a damaged page.
 */
export function createLiveNotes(databases: Databases, opened: Database): LiveNotes {
  let db = opened;
  let isChecked = false;
  let isDamaged = false;
  /** Whether the database was just replaced and is empty, so that the next save must write everything. */
  let isNew = false;
  /** Whether the newest copy may still be up to date. */
  let mayBeCopied = true;

  async function replace(): Promise<void> {
    isDamaged = true;
    await closeQuietly(db);
    if (await databases.exists(LIVE_NAME)) await moveDatabaseAside(databases, now());
    db = await openNotesFile(databases);
    isChecked = true;
    isDamaged = false;
    isNew = true;
  }

  /** Runs the work, and if the database turns out to be damaged, runs it again in a new one. */
  async function inSoundDatabase<T>(work: () => Promise<T>): Promise<T> {
    if (isDamaged) await replace();
    try {
      if (!isChecked) await checkPages(db);
      isChecked = true;
      return await work();
    } catch (error) {
      if (classifyOpenError(error) !== 'corrupt') throw error;
      await replace();
      return work();
    }
  }

  async function copy(noteCount: number): Promise<void> {
    await copyDatabase(databases, db, noteCount, now());
    mayBeCopied = true;
    await writeMeta(db, 'is_copied', 'yes');
  }

  return {
    get db() {
      return db;
    },
    write: (previous, next, lastKept) =>
      inSoundDatabase(async () => {
        const plan = planWrites(isNew ? null : previous, next);
        if (isEmptyPlan(plan)) return 0;
        const meta: [MetaKey, string][] = [];
        if (lastKept > 0) meta.push(['last_words', String(lastKept)]);
        const outdatesCopy = mayBeCopied && isWorthACopy(plan, previous, next);
        if (outdatesCopy) meta.push(['is_copied', 'no']);
        const length = await applyPlan(db, plan, meta);
        isNew = false;
        if (outdatesCopy) mayBeCopied = false;
        return length;
      }),
    // In a new database this copies nothing, as the one that was set aside has it all.
    keepAside: (ids) => inSoundDatabase(() => copyAside(db, ids, now())),
    async makeCopy(noteCount) {
      // After damage a copy may be the only place that still has some note, so don't replace any.
      if (db !== opened || (await readMeta(db)).isCopied) return;
      await copy(noteCount);
    },
    async sweep(noteCount) {
      const { isCopied, copiedAt, sweptAt } = await readMeta(db);
      const isSwept = isCopied && sweptAt !== null && sweptAt >= (copiedAt ?? 0);
      if (db !== opened || isSwept || ageOf(sweptAt, now()) < SWEEP_AGAIN_MS) return;
      await inSoundDatabase(() => sweep(db));
      if (db !== opened) return;
      await copy(noteCount);
      await writeMeta(db, 'swept_at', String(now()));
    },
  };
}

/** Settings that only matter to this device, such as when it was last used, are no reason for a new copy. */
function isWorthACopy(plan: WritePlan, previous: SavedState | null, next: SavedState): boolean {
  if (!previous || !isEmptyPlan({ ...plan, settings: [] })) return true;
  const names = Object.keys(next.settings) as (keyof SavedState['settings'])[];
  return names.some(
    (name) => !isKind('deviceOnly', name) && !isSame(previous.settings[name], next.settings[name]),
  );
}
