import type { SavedState } from '@/model/savedState';
import { now, pause } from '@/platform/clock';
import type { Database, Databases } from '@/platform/database/types';
import { keepCopiesAside, moveDatabaseAside, restoreBest, savedCopies } from '../copies/copies';
import { type SavedCopy, setAsideTime } from '../copies/copyPlan';
import { classifyOpenError } from '../database/damage';
import { isNewer } from '../database/migrations';
import { applyPlan, writeMeta } from '../database/notesDatabase';
import {
  closeQuietly,
  type MetaKey,
  type Opened,
  openAndRead,
  openNotesFile,
} from '../database/readNotes';
import { countNotes, planWrites } from '../database/writePlan';
import { type LaunchPlan, type OpenProbe, planLaunch } from './launchPlan';
import type { LaunchRecovery } from './launchRecovery';
import { type KeyValueStore, readLegacyStore } from './legacyStore';
import { takeStored } from './takeStored';

export type Sources = {
  readonly databases: Databases;
  readonly legacyStore: KeyValueStore;
  /** This version of the application, by which it recognises what it wrote itself. */
  readonly version?: string | undefined;
  /** The read that openAhead.ts has begun, if any. It can be taken only once. */
  readonly takeOpened?: () => Promise<Opened> | null;
};

type Found = {
  /** Null when nothing is stored yet. */
  readonly state: SavedState | null;
  readonly recovery: LaunchRecovery | null;
};

export type Launched = Found & {
  readonly db: Database;
  /** The state includes the changes that closing pages kept, up to this number. */
  readonly lastKept?: number;
};

/** Thrown by a launch that can't open the notes. It has changed nothing. */
export class NotesUnavailable extends Error {
  override name = 'NotesUnavailable';
  readonly why: 'unavailable' | 'newer';
  constructor(why: 'unavailable' | 'newer' = 'unavailable') {
    super(`notes ${why}`);
    this.why = why;
  }
}

/**
 * Opens the notes. If that fails, it tries again, restores a copy or imports the store of older versions, as
 * `planLaunch` decides. The connection stays open for saving.
 */
export async function launch(sources: Sources, attempt = 1): Promise<Launched> {
  const { databases, version } = sources;
  const { probe, opened } = await tryToOpen(sources, attempt);
  const copies = mayNeedCopies(probe) ? await savedCopies(databases, version) : [];
  const plan = planLaunch(probe, copies, now());
  if (plan.do === 'retry') {
    await pause(plan.afterMs);
    return launch(sources, attempt + 1);
  }
  if (plan.do === 'setAsideAndRestore') return startAnew(sources);
  if (plan.do === 'newer' || !opened) {
    if (opened) await closeQuietly(opened.db);
    throw new NotesUnavailable(plan.do === 'newer' ? 'newer' : 'unavailable');
  }
  const { db, contents } = opened;
  return orClose(db, async () => {
    if (plan.do !== 'load') return { db, ...(await fill(db, plan.do, sources, copies)) };
    const found = await takeStored(db, contents, version);
    return { db, ...found, lastKept: contents.lastKept };
  }).catch((error) => {
    if (plan.do !== 'load' || classifyOpenError(error) !== 'corrupt') throw error;
    return startAnew(sources);
  });
}

/**
 * Closes the database when the work fails. The next attempt opens it again, and a browser allows only one
 * connection.
 */
async function orClose<T>(db: Database, work: () => Promise<T>): Promise<T> {
  try {
    return await work();
  } catch (error) {
    await closeQuietly(db);
    throw error;
  }
}

/** Sets the damaged database aside, and fills a new one with all that can be read of it and of the copies. */
async function startAnew(sources: Sources): Promise<Launched> {
  const { databases, version } = sources;
  const time = now();
  await moveDatabaseAside(databases, time);
  const copies = await savedCopies(databases, version);
  const db = await openNotesFile(databases);
  return orClose(db, async () => {
    const found = await fill(db, 'restore', sources, copies);
    const { recovery } = found;
    if (recovery?.kind !== 'lastGood') return { db, ...found };
    const { savedAt, dropped, lostSettings } = recovery;
    return savedAt === time && dropped > 0
      ? { db, ...found, recovery: { kind: 'partial', dropped, lostSettings } }
      : { db, ...found, recovery: { ...recovery, isKept: true } };
  });
}

async function tryToOpen(
  { databases, version, takeOpened }: Sources,
  attempts: number,
): Promise<{ probe: OpenProbe; opened: Opened | null }> {
  try {
    const opened = await (takeOpened?.() ?? openAndRead(databases));
    const { contents } = opened;
    const probe = {
      ok: true,
      // The stored count matters when all rows are lost: that database is damaged, not empty.
      notes: Math.max(countNotes(contents), contents.count ?? 0),
      hasSettings: contents.settings.length > 0,
      legacyImported: contents.legacyImported,
      newer: isNewer(contents, version),
    } as const;
    return { probe, opened };
  } catch (error) {
    return { probe: { ok: false, error: classifyOpenError(error), attempts }, opened: null };
  }
}

/** Reading all copies takes a while, so it is done only for a damaged or an empty database. */
function mayNeedCopies(probe: OpenProbe): boolean {
  return probe.ok ? probe.notes === 0 && !probe.hasSettings : probe.error === 'corrupt';
}

/** Fills an empty database with notes from a copy or from the store of older versions. */
async function fill(
  db: Database,
  how: LaunchPlan['do'],
  { databases, legacyStore, version }: Sources,
  copies: readonly SavedCopy[],
): Promise<Found> {
  let found: Found = { state: null, recovery: null };
  if (how === 'importLegacy') found = await readLegacyStore(legacyStore);
  if (how === 'restore') found = await restore(databases, copies, version);
  const meta: [MetaKey, string][] = version ? [['written_by', version]] : [];
  // Never import the older store again: from now on it is out of date.
  if (how !== 'fresh') meta.push(['legacy_imported', String(now())]);
  // In one transaction: if a full disk left only a part, the next start would take that for everything.
  if (found.state) await applyPlan(db, planWrites(null, found.state), meta);
  else for (const [key, value] of meta) await writeMeta(db, key, value);
  return found;
}

async function restore(
  databases: Databases,
  copies: readonly SavedCopy[],
  version: string | undefined,
): Promise<Found> {
  const { found, damaged } = await restoreBest(databases, copies, now(), version);
  // An unreadable copy was passed over if another one is whole. It may still be the only one with the latest notes.
  const passedOver = copies.filter(
    (copy) => copy.notes === null && setAsideTime(copy.name) === null && !damaged.includes(copy),
  );
  const kept = [...damaged, ...passedOver];
  // If a damaged copy can't be moved, open the notes all the same.
  await keepCopiesAside(databases, kept, now()).catch(() => {});
  if (!found) return { state: null, recovery: { kind: 'unreadable' } };
  const { state, dropped, lostSettings } = found;
  const savedAt = found.savedAt ?? now();
  const isKept = kept.length > 0;
  return { state, recovery: { kind: 'lastGood', savedAt, dropped, lostSettings, isKept } };
}
