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
import { findTexts } from '../database/findTexts';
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
import { launchPruneTombstones } from '../launch/launchPrune';
import type { LaunchRecovery } from '../launch/launchRecovery';
import { clearLegacyStore, unreadableValues } from '../launch/legacyStore';
import { createLiveNotes, type LiveNotes } from './liveNotes';
import { createSaver, SaveFailed, type Saver } from './saver';
import { createUnsavedChanges, type UnsavedChanges } from './unsavedChanges';

/** The first screen stands by then, and whoever came to write a line is writing it. */
const HOUSEKEEPING_DELAY_MS: Millis = 3000;

/** The notes store, as far as keeping it needs to know it. */
export type NotesHolder = {
  getState(): NotesState;
  setState(change: Partial<NotesState>): void;
  subscribe(listener: (state: NotesState, previous: NotesState) => void): () => void;
};

type Platform = Sources & { readonly onAppState: OnAppState; readonly lastWords: LastWords };

/** Keeps a notes store on the device: fills it at launch and saves every change from then on. */
export function createPersistence(notes: NotesHolder, platform: Platform) {
  let starting: Promise<void> | null = null;
  let opened: { readonly live: LiveNotes; readonly saver: Saver } | null = null;
  let recovery: LaunchRecovery | null = null;
  let housekeeping: Promise<void> = Promise.resolve();
  /** After damage the copies may be all there is of something, so they stay as they are. */
  let mayReplaceCopies = false;

  function currentState(): SavedState {
    const { data, settings } = notes.getState();
    return { data, settings };
  }

  /** Opens the notes. Every call shares one launch, and only after a failure does another begin. */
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
    const unsaved = createUnsavedChanges(platform.lastWords, found.lastWords);
    const saver = saveChanges(live, found.state, unsaved);
    opened = { live, saver };
    fillStore(unsaved.takeUp(found.state ?? currentState()));
    if (recovery) return;
    housekeeping = new Promise((resolve) => {
      after(HOUSEKEEPING_DELAY_MS, async () => {
        const isWhole = !found.state || (await checkAll(live, saver).catch(() => false));
        mayReplaceCopies = isWhole;
        resolve();
        if (isWhole) await saver.enqueue(() => live.backUp(noteCount())).catch(() => {});
      });
    });
  }

  const noteCount = () => countNotes(notes.getState().data);

  /** Checks all notes, sets damaged ones aside as a launch would, and tells whether there were none. */
  async function checkAll(live: LiveNotes, saver: Saver): Promise<boolean> {
    // No write leaves the notes in a damaged database, even if there is nothing new to write.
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

  /** Notes in which nothing was ever written don't come back. */
  function fillStore({ data, settings }: SavedState): void {
    const pruned = pruneIfWhole(data);
    const gone = launchPruneTombstones(data, pruned, settings.syncLastAt);
    notes.setState({
      data: leaveOpenNote({ data: pruned, settings }),
      settings: tombstoneEmpty(
        withoutOldTombstones(settings, now()),
        gone.flatMap((id) => own(data.blocks, id) ?? []),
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
    // Whoever leaves the application may never come back to it, and a page that closes ends no save.
    platform.onAppState((appState) => {
      if (appState !== 'active') unsaved.keep(saver.written, currentState());
      if (appState !== 'active' || saver.failing) void saver.save();
      if (appState !== 'active') void saver.enqueue(() => emptyJournal(live.db)).catch(() => {});
    });
    return saver;
  }

  /** Ends when every change made before the call is on disk. */
  async function flushSaves(): Promise<void> {
    if (!opened) throw new SaveFailed('Your notes aren’t open yet.');
    await opened.saver.flush();
  }

  /** Whether everything is on disk now. */
  function retrySaves(): Promise<boolean> {
    return flushSaves().then(
      () => true,
      () => false,
    );
  }

  /**
   * Takes deleted words out of the notes' file and its newest copy, twice a day at most. Call it when nobody
   * writes. The older copies keep them until they are replaced: they are there for what damage takes.
   */
  async function sweepDeleted(): Promise<void> {
    await housekeeping;
    if (!opened || !mayReplaceCopies) return;
    const { live, saver } = opened;
    await saver.enqueue(() => live.sweep(noteCount())).catch(() => {});
  }

  /** Leaves no word of deleted notes in their files, but for what was set aside as damaged. */
  async function forgetDeleted(): Promise<void> {
    await flushSaves();
    await clearLegacyStore(platform.legacyStore);
    await opened?.saver.enqueue(async () => {
      await removeLastGood(platform.databases);
      if (opened) await sweep(opened.live.db);
    });
  }

  /**
   * Hands over everything that contains these letters: in the notes' file, in each copy that could stand in for it, and in
   * what older versions kept. Fails when one of them can't be read.
   */
  async function findStored(letters: string, take: (text: string) => void): Promise<void> {
    await flushSaves();
    const { databases, legacyStore } = platform;
    await opened?.saver.enqueue(async () => {
      if (opened) await findTexts(opened.live.db, letters, take);
      // Behind the same queue, since a save may replace a copy.
      for (const name of await databases.list()) {
        if (name === LIVE_NAME || !name.startsWith('ruvo')) continue;
        await withCopy(databases, name, (copy) => findTexts(copy, letters, take));
      }
    });
    for (const key of await legacyStore.keys()) {
      const text = await legacyStore.get(key);
      if (text?.includes(letters)) take(text);
    }
  }

  /** Ends when all notes were checked. Then there may be a recovery to tell of. */
  const whenChecked = () => housekeeping;

  /** What this launch had to do to open the notes. It is handed out once. */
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

  /** All of that as files, for the user to pass on to somebody who can repair it. */
  async function setAsideFiles(): Promise<ZipEntry[]> {
    const { databases } = platform;
    const names = (await databases.list().catch(() => [])).filter(
      (name) => setAsideTime(name) !== null,
    );
    const files: ZipEntry[] = [];
    // The latest changes of a database may stand only in the journal beside it.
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

/** Once notes were merged with those of others, the next merge must see what was deleted, and forgets it then. */
function withoutOldTombstones(settings: Settings, now: Millis): Settings {
  const syncTombstones = pruneTombstones(settings.syncTombstones, now);
  const isSame = syncTombstones === settings.syncTombstones;
  return isSame || settings.syncMergedAt !== null ? settings : { ...settings, syncTombstones };
}

/** The note that was open when the application ended becomes what it would have when it was left. */
function leaveOpenNote({ data, settings }: SavedState): NoteData {
  const [id, ...editedSegIds] = settings.leftOpen;
  if (!id || !own(data.blocks, id)) return data;
  try {
    return leaveNote({ data, settings }, id, editedSegIds).data;
  } catch {
    // It may be damaged, and is yet to be checked.
    return data;
  }
}

/** A damaged note may be among them that is yet to be checked. The next start gets rid of empty ones. */
function pruneIfWhole(data: NoteData): NoteData {
  try {
    return pruneEmptyBlocks(data);
  } catch {
    return data;
  }
}
