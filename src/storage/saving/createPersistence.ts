import { pruneTombstones, tombstoneEmpty } from '@/model/exchange/tombstone';
import { withChanges } from '@/model/layeredMap';
import { pruneEmptyBlocks } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { Millis, NoteData } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Settings } from '@/model/settings';
import type { OnAppState } from '@/platform/appState/types';
import { after, now } from '@/platform/clock';
import type { LastWords } from '@/platform/lastWords/types';
import { leaveNote } from '@/state/editingActions';
import type { NotesState } from '@/state/notesState';
import { removeLastGood, withCopy } from '../copies/copies';
import { setAsideTime } from '../copies/copyPlan';
import { findInBytes, findTexts } from '../database/findTexts';
import {
  countSetAsideRows,
  emptyJournal,
  readSetAsideRows,
  sweep,
} from '../database/notesDatabase';
import { LIVE_NAME } from '../database/readNotes';
import { placeNotes } from '../database/recoverNotes';
import { countNotes } from '../database/writePlan';
import type { ZipEntry } from '../export/writeZip';
import { findDamaged } from '../launch/laterCheck';
import { launch, NotesUnavailable, type Sources } from '../launch/launch';
import type { LaunchRecovery } from '../launch/launchRecovery';
import { clearLegacyStore, unreadableValues } from '../launch/legacyStore';
import { prunedAfterSync } from '../launch/prunedAfterSync';
import { createLiveNotes, type LiveNotes } from './liveNotes';
import { createSaver, SaveFailed, type Saver } from './saver';
import { createUnsavedChanges, type UnsavedChanges } from './unsavedChanges';

/** Late enough for the first screen to appear, and for the user to begin to write. */
const HOUSEKEEPING_DELAY_MS: Millis = 3000;

/** The part of the notes store that saving needs. */
export type NotesHolder = {
  getState(): NotesState;
  setState(change: Partial<NotesState>): void;
  subscribe(listener: (state: NotesState, previous: NotesState) => void): () => void;
};

type Platform = Sources & { readonly onAppState: OnAppState; readonly lastWords: LastWords };

/** Fills a notes store at launch and saves every change from then on. */
export function createPersistence(notes: NotesHolder, platform: Platform) {
  let starting: Promise<void> | null = null;
  let opened: { readonly live: LiveNotes; readonly saver: Saver } | null = null;
  let recovery: LaunchRecovery | null = null;
  let housekeeping: Promise<void> = Promise.resolve();
  /** False after damage: a copy may be the only place that still has some note. */
  let mayReplaceCopies = false;

  function currentState(): SavedState {
    const { data, settings } = notes.getState();
    return { data, settings };
  }

  /** Opens the notes. All calls share one launch. Only after a failure does the next call begin another. */
  function startPersistence(): Promise<void> {
    starting ??= start().catch((error) => {
      starting = null;
      const openFailed = error instanceof NotesUnavailable ? error.why : 'unavailable';
      notes.setState({ openFailed });
      throw error;
    });
    return starting;
  }

  async function start(): Promise<void> {
    const found = await launch(platform);
    recovery = found.recovery;
    const live = createLiveNotes(platform.databases, found.db);
    const unsaved = createUnsavedChanges(platform.lastWords, found.lastKept);
    const saver = saveChanges(live, found.state, unsaved);
    opened = { live, saver };
    if (recovery?.kind === 'unreadable') skipIntroduction();
    fillStore(unsaved.takeUp(found.state ?? currentState()));
    if (recovery) return;
    housekeeping = new Promise((resolve) => {
      after(HOUSEKEEPING_DELAY_MS, async () => {
        const isWhole = !found.state || (await checkAll(live, saver).catch(() => false));
        mayReplaceCopies = isWhole;
        resolve();
        if (isWhole) await saver.enqueue(() => live.makeCopy(noteCount())).catch(() => {});
      });
    });
  }

  /** Users whose notes are lost need the settings, where backups are, and not what a new user is shown. */
  function skipIntroduction(): void {
    notes.setState({ settings: { ...notes.getState().settings, onboarded: true } });
  }

  const noteCount = () => countNotes(notes.getState().data);

  /** Checks all notes and sets damaged ones aside as a launch would. Resolves to true if there were none. */
  async function checkAll(live: LiveNotes, saver: Saver): Promise<boolean> {
    // Save even if nothing changed: the first save finds a damaged database and moves all notes to a new one.
    await saver.save();
    const blocks = () => notes.getState().data.blocks;
    const damaged = await findDamaged(blocks, () => saver.committed < saver.revision);
    if (damaged.length === 0) return true;
    await saver.enqueue(() => live.keepAside(damaged));
    const { days, pages } = notes.getState().data;
    const without = Object.fromEntries(damaged.map((id) => [id, undefined]));
    notes.setState({ data: placeNotes(withChanges(blocks(), without), days, pages) });
    recovery = { kind: 'partial', dropped: damaged.length };
    return false;
  }

  /** Puts the notes into the store, without those in which nothing was ever written. */
  function fillStore({ data, settings }: SavedState): void {
    const pruned = pruneIfWhole(data);
    notes.setState({
      data: leaveOpenNote({ data: pruned, settings }),
      settings: tombstoneEmpty(
        withoutOldTombstones(settings, now()),
        prunedAfterSync(data, pruned, settings),
      ),
      hydrated: true,
      openFailed: null,
      saveFailed: false,
    });
  }

  function saveChanges(
    live: LiveNotes,
    lastWritten: SavedState | null,
    unsaved: UnsavedChanges,
  ): Saver {
    const saver = createSaver(
      {
        read: currentState,
        write: async (previous, next) => {
          const kept = unsaved.latest;
          const length = await live.write(previous, next, kept);
          unsaved.forget(kept);
          return length;
        },
        onFailing: (saveFailed) => notes.setState({ saveFailed }),
      },
      lastWritten,
    );
    notes.subscribe((next, previous) => {
      if (next.data !== previous.data || next.settings !== previous.settings) saver.changed();
    });
    // When the user leaves, the phone may end the application, and a page may close before a save finishes.
    platform.onAppState((appState) => {
      if (appState !== 'active') unsaved.keep(saver.written, currentState());
      if (appState !== 'active' || saver.failing) void saver.save();
      if (appState !== 'active') void saver.enqueue(() => emptyJournal(live.db)).catch(() => {});
    });
    return saver;
  }

  /** Resolves when every change made before the call is on disk, and fails if that isn't possible. */
  async function flushSaves(): Promise<void> {
    if (!opened) throw new SaveFailed('Your notes aren’t open yet.');
    await opened.saver.flush();
  }

  /** Saves again, and resolves to whether everything is on disk. */
  function retrySaves(): Promise<boolean> {
    return flushSaves().then(
      () => true,
      () => false,
    );
  }

  /**
   * Removes the text of deleted notes from the database and its newest copy, at most twice a day. Call it while
   * the user doesn't write. The older copies keep that text until they are replaced, in case of damage.
   */
  async function sweepDeleted(): Promise<void> {
    await housekeeping;
    if (!opened || !mayReplaceCopies) return;
    const { live, saver } = opened;
    await saver.enqueue(() => live.sweep(noteCount())).catch(() => {});
  }

  /** Removes the text of deleted notes from all files at once, except those set aside as damaged. */
  async function forgetDeleted(): Promise<void> {
    await flushSaves();
    await clearLegacyStore(platform.legacyStore);
    await opened?.saver.enqueue(async () => {
      await removeLastGood(platform.databases);
      if (opened) await sweep(opened.live.db);
    });
  }

  /**
   * Passes every stored value that contains these letters to `take`: from the database, all its copies and the
   * store of older versions. Fails when one of their files can't be read. If a copy is too damaged for SQLite, its bytes
   * are searched.
   */
  async function findStored(letters: string, take: (text: string) => void): Promise<void> {
    await flushSaves();
    const { databases, legacyStore } = platform;
    await opened?.saver.enqueue(async () => {
      if (opened) await findTexts(opened.live.db, letters, take);
      // In the same queue, since a save may replace a copy.
      for (const name of await databases.list()) {
        if (name === LIVE_NAME || !name.startsWith('ruvo')) continue;
        await withCopy(databases, name, (copy) => findTexts(copy, letters, take)).catch(() =>
          findInFile(name, letters, take),
        );
      }
    });
    for (const key of await legacyStore.keys()) {
      const text = await legacyStore.get(key);
      if (text?.includes(letters)) take(text);
    }
  }

  async function findInFile(name: string, letters: string, take: (text: string) => void) {
    const { databases } = platform;
    for (const file of [name, `${name}-wal`]) {
      if (await databases.exists(file)) findInBytes(await databases.read(file), letters, take);
    }
  }

  /** Resolves after all notes were checked. Then `takeRecovery` may have something to tell. */
  const whenChecked = () => housekeeping;

  /** What the launch had to repair to open the notes. Returns it only once. */
  function takeRecovery(): LaunchRecovery | null {
    const taken = recovery;
    recovery = null;
    return taken;
  }

  /** How many databases, notes and pages were set aside because they couldn't be read. */
  async function setAsideSummary(): Promise<{ files: number; rows: number }> {
    const names = await platform.databases.list().catch(() => []);
    const older = await unreadableValues(platform.legacyStore).catch(() => []);
    return {
      files: names.filter((name) => setAsideTime(name) !== null).length + older.length,
      rows: opened ? await countSetAsideRows(opened.live.db).catch(() => 0) : 0,
    };
  }

  /** Everything that was set aside, as files that the user can pass on for repair. */
  async function setAsideFiles(): Promise<ZipEntry[]> {
    const { databases } = platform;
    const names = (await databases.list().catch(() => [])).filter(
      (name) => setAsideTime(name) !== null,
    );
    const files: ZipEntry[] = [];
    // The latest changes of a database may be only in the journal beside it.
    for (const name of names.flatMap((database) => [database, `${database}-wal`])) {
      if (await databases.exists(name)) files.push({ name, read: () => databases.read(name) });
    }
    const texts = [...(await unreadableValues(platform.legacyStore).catch(() => []))];
    const rows = opened ? await readSetAsideRows(opened.live.db).catch(() => []) : [];
    if (rows.length > 0) {
      texts.push({ name: 'unreadable-rows.json', text: JSON.stringify(rows, null, 1) });
    }
    for (const { name, text } of texts) {
      files.push({ name, read: async () => new TextEncoder().encode(text) });
    }
    return files;
  }

  return {
    startPersistence,
    flushSaves,
    retrySaves,
    sweepDeleted,
    forgetDeleted,
    findStored,
    whenChecked,
    takeRecovery,
    setAsideSummary,
    setAsideFiles,
  };
}

/** Forgets old deletions, but not after a merge with other devices: the next merge still needs them. */
function withoutOldTombstones(settings: Settings, now: Millis): Settings {
  const syncTombstones = pruneTombstones(settings.syncTombstones, now);
  const isSame = syncTombstones === settings.syncTombstones;
  return isSame || settings.syncMergedAt !== null ? settings : { ...settings, syncTombstones };
}

/** If a note was open when the application ended, treats it as if the user had just left it. */
function leaveOpenNote({ data, settings }: SavedState): NoteData {
  const [id, ...editedSegIds] = settings.leftOpen;
  if (!id || !own(data.blocks, id)) return data;
  try {
    const writtenAt = new Map(Object.entries(settings.leftWrittenAt));
    return leaveNote({ data, settings }, id, editedSegIds, writtenAt).data;
  } catch {
    // The note may be damaged: most notes are checked only later.
    return data;
  }
}

/** Removes empty notes. An unchecked, damaged note can make that fail: then the next start removes them. */
function pruneIfWhole(data: NoteData): NoteData {
  try {
    return pruneEmptyBlocks(data);
  } catch {
    return data;
  }
}
