import { isKind } from '@/model/exchange/settingsKinds';
import { isSame } from '@/model/isSame';
import type { Millis } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { now } from '@/platform/clock';
import type { Database, Databases } from '@/platform/database/types';
import { ageOf, DAY_MS } from '../copies/ageOf';
import { backUpDatabase, moveDatabaseAside } from '../copies/copies';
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
  /** The open connection. It is another one after a damaged database was replaced. */
  readonly db: Database;
  /**
   * Writes what changed between two states, all of it or nothing, and answers with how many characters
   * that took. The next state has the last words of this number.
   */
  write(previous: SavedState | null, next: SavedState, lastWords: number): Promise<number>;
  /** Keeps notes as they are on disk, before whoever calls this deletes them. */
  keepAside(ids: readonly string[]): Promise<void>;
  /** Makes the newest last-good copy, unless nothing was written since the last one. */
  backUp(noteCount: number): Promise<void>;
  /**
   * Takes deleted words out of the file, and makes a new last-good copy without them. Does nothing when
   * nothing was written since the last time, or that was less than half a day ago.
   */
  sweep(noteCount: number): Promise<void>;
};

/** Saves wait while all notes are written anew. */
const SWEEP_AGAIN_MS: Millis = DAY_MS / 2;

/**
 * The notes on disk while the application runs. They are all in memory too, so when their database is
 * found to be damaged, it is set aside and they are written into a new one. Otherwise a save would
 * fail for ever, or be lost on a damaged page.
 */
export function createLiveNotes(databases: Databases, opened: Database): LiveNotes {
  let db = opened;
  let isChecked = false;
  let isDamaged = false;
  /** A new database holds nothing of what was written before. */
  let isNew = false;
  /** The newest copy may have all of it. */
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

  /** Does it in a new database when this one turns out to be damaged. */
  async function whereSound<T>(work: () => Promise<T>): Promise<T> {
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
    await backUpDatabase(databases, db, noteCount, now());
    mayBeCopied = true;
    await writeMeta(db, 'is_copied', 'yes');
  }

  return {
    get db() {
      return db;
    },
    write: (previous, next, lastWords) =>
      whereSound(async () => {
        const plan = planWrites(isNew ? null : previous, next);
        if (isEmptyPlan(plan)) return 0;
        const meta: [MetaKey, string][] = [];
        if (lastWords > 0) meta.push(['last_words', String(lastWords)]);
        const isNews = mayBeCopied && isWorthACopy(plan, previous, next);
        if (isNews) meta.push(['is_copied', 'no']);
        const length = await applyPlan(db, plan, meta);
        isNew = false;
        if (isNews) mayBeCopied = false;
        return length;
      }),
    // A new database has nothing to keep: the one that was set aside has it all.
    keepAside: (ids) => whereSound(() => copyAside(db, ids, now())),
    async backUp(noteCount) {
      // After damage the copies may be all there is of something.
      if (db !== opened || (await readMeta(db)).isCopied) return;
      await copy(noteCount);
    },
    async sweep(noteCount) {
      const { isCopied, backupAt, sweptAt } = await readMeta(db);
      const isSwept = isCopied && sweptAt !== null && sweptAt >= (backupAt ?? 0);
      if (db !== opened || isSwept || ageOf(sweptAt, now()) < SWEEP_AGAIN_MS) return;
      await whereSound(() => sweep(db));
      if (db !== opened) return;
      await copy(noteCount);
      await writeMeta(db, 'swept_at', String(now()));
    },
  };
}

/** A device also remembers things for itself, such as when it was left. No copy is made for those. */
function isWorthACopy(plan: WritePlan, previous: SavedState | null, next: SavedState): boolean {
  if (!previous || !isEmptyPlan({ ...plan, settings: [] })) return true;
  const names = Object.keys(next.settings) as (keyof SavedState['settings'])[];
  return names.some(
    (name) => !isKind('deviceOnly', name) && !isSame(previous.settings[name], next.settings[name]),
  );
}
