import type { SavedState } from '@/model/savedState';
import { after, now } from '@/platform/clock';
import type { Database, Databases } from '@/platform/database/types';
import { assembleFromRows, reclaimUnreadable } from './assembleRows';
import { moveDatabaseAside, restoreBest, savedCopies } from './copies';
import { countMissing } from './findMissing';
import { checkShownFirst } from './laterCheck';
import { classifyOpenError, type OpenProbe, planLaunch, type SavedCopy } from './launchPlan';
import type { LaunchRecovery } from './launchRecovery';
import { type KeyValueStore, readLegacyStore } from './legacyStore';
import { isNewer } from './migrations';
import {
  applyPlan,
  type RowsToSetAside,
  readSetAsideRows,
  returnRows,
  setAsideRows,
  writeMeta,
} from './notesDatabase';
import { type Contents, closeQuietly, type Opened, openAndRead, openNotes } from './readNotes';
import { planWrites } from './writePlan';

export type Sources = {
  readonly databases: Databases;
  readonly legacyStore: KeyValueStore;
  /** This version of the application. Without one, it can't know what it wrote itself. */
  readonly version?: string | undefined;
  /** What is being read already, if it is. It is handed out once. */
  readonly takeOpened?: () => Promise<Opened> | null;
};

/** What a launch found. Without a state there is nothing stored yet. */
type Found = {
  readonly state: SavedState | null;
  readonly recovery: LaunchRecovery | null;
  /** Notes from long ago are yet to be checked. */
  readonly isUnchecked?: boolean;
};

export type Launched = Found & {
  readonly db: Database;
  /** The number of the last words that the state already has, when there may be any. */
  readonly lastWords?: number;
};

/** Why a launch ends without the notes. Nothing was changed on the way. */
export class NotesUnavailable extends Error {
  override name = 'NotesUnavailable';
  readonly why: 'unavailable' | 'newer';
  constructor(why: 'unavailable' | 'newer' = 'unavailable') {
    super(`notes ${why}`);
    this.why = why;
  }
}

/**
 * Opens the notes by whatever it takes: waiting, restoring a copy, importing the older store. The
 * connection stays open for whoever saves from now on.
 */
export async function launch(sources: Sources, attempt = 1): Promise<Launched> {
  const { databases } = sources;
  const { probe, opened } = await tryToOpen(sources, attempt);
  const copies = mayNeedCopies(probe) ? await savedCopies(databases) : [];
  const plan = planLaunch(probe, copies, now());
  if (plan.do === 'retry') {
    await new Promise<void>((resolve) => after(plan.afterMs, resolve));
    return launch(sources, attempt + 1);
  }
  if (plan.do === 'newer' || plan.do === 'blocked') {
    if (opened) await closeQuietly(opened.db);
    throw new NotesUnavailable(plan.do === 'newer' ? 'newer' : 'unavailable');
  }
  if (plan.do === 'setAsideAndRestore') await moveDatabaseAside(databases, now());
  const db = opened?.db ?? (await openNotes(databases));
  try {
    if (opened && plan.do === 'load') {
      const { lastWords } = opened.contents;
      const found =
        takeAsWritten(opened.contents, sources.version) ??
        (await settle(db, opened.contents, sources.version));
      return { db, ...found, lastWords };
    }
    if (plan.do === 'fresh') return { db, state: null, recovery: null };
    if (plan.do === 'importLegacy') return { db, ...(await importLegacy(db, sources.legacyStore)) };
    return { db, ...(await restoreInto(db, databases, copies)) };
  } catch (error) {
    // The next attempt opens its own, and in the browser only one can be open.
    await closeQuietly(db);
    if (plan.do !== 'load' || classifyOpenError(error) !== 'corrupt') throw error;
    // It can be read, if only in part, but not written. Set aside, it is the latest copy there is.
    await moveDatabaseAside(databases, now());
    const found = await launch(sources);
    const dropped = found.recovery?.kind === 'lastGood' ? found.recovery.dropped : 0;
    return dropped > 0 ? { ...found, recovery: { kind: 'partial', dropped } } : found;
  }
}

/** SQLite gives out the rows without a word, but some of them are gone. */
class RowsMissing extends Error {
  readonly code = 'SQLITE_CORRUPT';
}

async function tryToOpen(
  { databases, takeOpened }: Sources,
  attempts: number,
): Promise<{ probe: OpenProbe; opened: Opened | null }> {
  try {
    const opened = await (takeOpened?.() ?? openAndRead(databases));
    const { contents } = opened;
    const probe = {
      ok: true,
      notes: Object.keys(contents.blocks).length + Object.keys(contents.pages).length,
      hasSettings: contents.settings.length > 0,
      legacyImported: contents.legacyImported,
      newer: isNewer(contents.version),
    } as const;
    return { probe, opened };
  } catch (error) {
    return { probe: { ok: false, error: classifyOpenError(error), attempts }, opened: null };
  }
}

/** Reading every copy takes a while, so only a damaged or an empty database has them looked at. */
function mayNeedCopies(probe: OpenProbe): boolean {
  return probe.ok ? probe.notes === 0 && !probe.hasSettings : probe.error === 'corrupt';
}

/** The notes in the rows read, when this version wrote them and nothing seems to be wrong. */
function takeAsWritten(contents: Contents, version: string | undefined): Found | null {
  if (version === undefined || contents.writtenBy !== version) return null;
  const found = assembleFromRows(contents, { isNote: checkShownFirst(now()) });
  const isWhole = countUnreadable(found) + countMissing(found.missing) === 0;
  if (!isWhole || found.written !== found.state) return null;
  return { state: found.state, recovery: null, isUnchecked: true };
}

const countUnreadable = (rows: RowsToSetAside) =>
  rows.unreadableIds.length + rows.unreadablePageIds.length + rows.unreadableSettings.length;

/** The notes in the rows read, after rows that can't be used have gone aside and others come back. */
async function settle(
  db: Database,
  contents: Contents,
  version: string | undefined,
): Promise<Found> {
  const { state, written, missing, ...aside } = assembleFromRows(contents);
  if (countMissing(missing) > 0) throw new RowsMissing();
  const dropped = countUnreadable(aside);
  if (dropped > 0) await setAsideRows(db, aside, state, now());
  else if (written !== state) await applyPlan(db, planWrites(written, state));
  if (version && contents.writtenBy !== version) await writeMeta(db, 'written_by', version);

  // The notes open without what was set aside earlier, if that can't be brought back.
  const found = await bringBack(db, state).catch(() => ({ state, recovery: null }));
  return dropped > 0 ? { ...found, recovery: { kind: 'partial', dropped } } : found;
}

async function bringBack(db: Database, state: SavedState): Promise<Found> {
  const { state: whole, returned } = reclaimUnreadable(state, await readSetAsideRows(db));
  if (returned.length === 0) return { state, recovery: null };
  await returnRows(db, returned, whole);
  return { state: whole, recovery: { kind: 'returned', count: returned.length } };
}

async function importLegacy(db: Database, store: KeyValueStore): Promise<Found> {
  const found = await readLegacyStore(store);
  if (found.state) await applyPlan(db, planWrites(null, found.state));
  await markLegacyImported(db);
  return found;
}

async function restoreInto(
  db: Database,
  databases: Databases,
  copies: readonly SavedCopy[],
): Promise<Found> {
  const restored = await restoreBest(databases, copies, now());
  if (restored) await applyPlan(db, planWrites(null, restored.state));
  // Restored notes are newer than any the older store could bring.
  await markLegacyImported(db);
  if (!restored) return { state: null, recovery: { kind: 'unreadable' } };
  const savedAt = restored.savedAt ?? now();
  return {
    state: restored.state,
    recovery: { kind: 'lastGood', savedAt, dropped: restored.dropped },
  };
}

async function markLegacyImported(db: Database): Promise<void> {
  await writeMeta(db, 'legacy_imported', String(now()));
}
