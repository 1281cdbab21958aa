import { applyPatch } from '@/model/applyPatch';
import { laterThan } from '@/model/exchange/risingTimes';
import { newId } from '@/model/newId';
import type { Settings } from '@/model/settings';
import { now } from '@/platform/clock';
import type { Files } from '@/platform/files/types';
import type { NotesHolder } from '../createPersistence';
import { createBaseFile, type KeptBase } from './baseFile';
import { deviceFileName, sameAccount } from './driveFiles';
import { findHolder, type Holder, hasLost, type Merged, mergeDocs } from './mergeDocs';
import { writeNotes } from './notesText';
import { type FoundDoc, maySync, planSync, SYNC_MESSAGES } from './planSync';
import type { CloudNotes, SyncProvider } from './provider';
import { writeDoc } from './syncDoc';
import type { SyncStatus } from './syncStatus';

const UNREACHED = 'Couldn’t reach your account. Your notes are safe on this device.';

/** Ends a pass that is no longer wanted: the account is another one now, or everything was reset. */
class Overtaken extends Error {}

export type SyncOptions = {
  /** The user agreed to fill an empty cloud with this device's notes. */
  readonly startFresh?: boolean;
  /** Begins anew after a pass that is running, which may have read the notes already. */
  readonly anew?: boolean;
};

/** Waits for something, and fails when the pass is no longer wanted then. */
type Still = <T>(waiting: Promise<T>) => Promise<T>;

type Platform = {
  readonly notes: NotesHolder;
  readonly files: Files;
  readonly providerById: (id: string | null) => SyncProvider | null;
  readonly isEditing: () => boolean;
  /** Ends when all notes are on disk. */
  readonly flushSaves: () => Promise<void>;
  readonly setStatus: (status: SyncStatus) => void;
};

/** Keeps the notes of this device in step with those of the user's others, through a cloud of theirs. */
export function createSync(platform: Platform) {
  const { notes, files, providerById, isEditing, flushSaves, setStatus } = platform;
  const baseFile = createBaseFile(files);
  /** Counts connections: whatever an earlier one still waits for is no concern of the next. */
  let connection = 0;
  let running: { readonly connection: number; readonly ended: Promise<void> } | null = null;
  let base: KeptBase | null | undefined;
  /** The account that this start of the application has signed in with. */
  let signedIn: string | null = null;
  /** What was read while the user wrote, and has to wait until they have finished. */
  let waiting: readonly FoundDoc[] = [];
  let isApplying = false;

  const settings = () => notes.getState().settings;
  const provider = () => providerById(settings().syncProvider);
  const change = (patch: Partial<Settings>) =>
    notes.setState({ settings: applyPatch(settings(), patch) });

  function deviceId(): string {
    if (!settings().syncDevice) change({ syncDevice: newId() });
    return settings().syncDevice;
  }

  /** The last merge, unless the notes are from before it. */
  async function openBase(): Promise<KeptBase | null> {
    if (base === undefined) base = await baseFile.read(notes.getState().data);
    const { syncAccount, syncMergedAt } = settings();
    if (!base || syncMergedAt === null || base.mergedAt > syncMergedAt) return null;
    // Another account has other files, but what the notes are made of stays true.
    return base.account === syncAccount ? base : { ...base, versions: [], heldBy: null };
  }

  /** Runs a pass, or joins the one that is running. It never fails; the status tells how it went. */
  function syncNow(options: SyncOptions = {}): Promise<void> {
    const before = running;
    const joins = !options.startFresh && !options.anew && before?.connection === connection;
    if (before && joins) return before.ended;
    const pass = { connection, ended: Promise.resolve() };
    pass.ended = (before?.ended ?? Promise.resolve())
      .then(() => syncOnce(options, pass.connection))
      .finally(() => {
        if (running === pass) running = null;
      });
    running = pass;
    return pass.ended;
  }

  async function syncOnce({ startFresh = false }: SyncOptions, own: number): Promise<void> {
    const cloud = provider();
    if (own !== connection) return;
    if (!cloud || !notes.getState().hydrated) return setStatus({ state: 'off' });
    const { syncProvider, syncAccount } = settings();
    const still: Still = async (waiting) => {
      const isOurs = () =>
        own === connection &&
        settings().syncProvider === syncProvider &&
        settings().syncAccount === syncAccount;
      const result = await waiting.catch((error: unknown) => {
        throw isOurs() ? error : new Overtaken();
      });
      if (!isOurs()) throw new Overtaken();
      return result;
    };
    setStatus({ state: 'syncing' });
    try {
      setStatus(await pass(cloud, startFresh, still));
    } catch (error) {
      if (error instanceof Overtaken) return;
      const message = (error instanceof Error && error.message) || UNREACHED;
      setStatus({ state: 'error', message });
    }
  }

  async function pass(cloud: SyncProvider, startFresh: boolean, still: Still): Promise<SyncStatus> {
    const refusal = signedIn ? null : await still(resume(cloud));
    if (refusal) return { state: 'error', message: refusal };
    const last = await still(openBase());
    const found = await still(read(cloud, last));
    if (!found) return { state: 'error', message: SYNC_MESSAGES.unreadable };
    const plan = await still(
      planSync({
        cloud: found,
        here: notes.getState().data,
        syncedBefore: settings().syncLastAt !== null,
        startFresh,
      }),
    );
    if (plan.do === 'error') return { state: 'error', message: plan.message };
    if (plan.do === 'ask') return { state: 'error', message: SYNC_MESSAGES.ask, ask: true };

    const docs = [...plan.docs, ...waiting];
    const common = last ?? (await still(beginWith(docs)));
    const merged = apply(docs, common, last === null);
    waiting = merged ? [] : docs;
    if (!merged) return { state: 'idle' };
    const holder = findHolder(merged, docs, found, last);
    if (!holder || docs.length > 0) {
      // Ended in between, the application would take its old notes for changes of what it merged.
      await still(flushSaves());
      const versions = versionsIn(found, docs, last);
      await still(keep(cloud, merged, holder, versions, still));
    }
    change({ syncLastAt: now() });
    return { state: 'idle' };
  }

  /** Reads the files that this device doesn't know yet. Null when the cloud can't be read. */
  async function read(cloud: SyncProvider, last: KeptBase | null): Promise<CloudNotes | null> {
    const ownFile = deviceFileName(deviceId());
    // A note that is gone without having been deleted was lost, and some file still has it.
    const isKnown =
      last && last.account === settings().syncAccount && !hasLost(last, notes.getState());
    const known = [...(isKnown ? last.versions : []), ...waiting.map(({ version }) => version)];
    const found = await cloud
      .read(({ name, version }) => !known.includes(version) && !(isKnown && name === ownFile))
      .catch(() => null);
    // This device's own file will be written over, with all that only it holds.
    const files = found?.files.map((file) =>
      file.name === ownFile ? { ...file, isNeeded: true } : file,
    );
    return found && files && !files.some((file) => file.isNeeded && file.text === null)
      ? { ...found, files }
      : null;
  }

  /** Sees to it that the merged notes are in the cloud, and remembers them. */
  async function keep(
    cloud: SyncProvider,
    merged: Merged,
    holder: Holder | null,
    versions: readonly string[],
    still: Still,
  ): Promise<void> {
    const { at, data, edits, tombstones, kept } = merged;
    const next: KeptBase = {
      ...{ data, edits, tombstones, kept, versions },
      account: settings().syncAccount,
      mergedAt: at,
      savedAt: holder?.savedAt ?? at,
      heldBy: holder?.file ?? null,
    };
    if (holder) {
      base = next;
      return baseFile.write(next);
    }
    const device = deviceId();
    const text = await still(writeNotes(data));
    const doc = writeDoc({ savedAt: at, device, tombstones, kept, edits }, text);
    const failure = await still(cloud.write(doc, device)).then(
      () => null,
      (error: unknown) => ({ error }),
    );
    if (failure?.error instanceof Overtaken) throw failure.error;
    // What failed may have arrived all the same. What each note is made of tells then.
    base = failure ? next : { ...next, heldBy: deviceFileName(device) };
    await baseFile.write(base, text);
    if (failure) throw failure.error;
  }

  /** Signs in as before. Says why that doesn't go, and the next pass tries again. */
  async function resume(cloud: SyncProvider): Promise<string | null> {
    const account = await cloud.resume().catch(() => null);
    if (!account) return 'Sign in again to keep syncing.';
    const { syncAccount } = settings();
    if (!sameAccount(account, syncAccount)) {
      cloud.bind(null);
      const expected = syncAccount ?? 'the account you sync with';
      return `Google is signed in as ${account}, not ${expected}. Sync is paused: reconnect in Settings › Sync.`;
    }
    cloud.bind(account);
    signedIn = account;
    return null;
  }

  /** What a device has in common with a cloud that it never met: the newest notes there. */
  async function beginWith(docs: readonly FoundDoc[]): Promise<KeptBase> {
    const main = docs[0]?.doc;
    const first: KeptBase = {
      data: main?.data ?? notes.getState().data,
      edits: main?.edits ?? {},
      account: settings().syncAccount,
      mergedAt: laterThan(settings().syncMergedAt ?? 0, now()),
      savedAt: main?.savedAt ?? 0,
      versions: [],
      heldBy: null,
      tombstones: {},
      kept: null,
    };
    await baseFile.write(first);
    return first;
  }

  /** Merges the notes as they are now, in one go. Null while the user writes and something would change. */
  function apply(docs: readonly FoundDoc[], common: KeptBase, isStranger: boolean): Merged | null {
    const { data, settings } = notes.getState();
    const merged = mergeDocs({ data, settings }, docs, common, deviceId(), isStranger, now());
    const { kept, tombstones, at } = merged;
    if (!maySync({ editing: isEditing(), incoming: merged.data !== data })) return null;
    isApplying = true;
    notes.setState({
      data: merged.data,
      settings: applyPatch(settings, { ...kept, syncTombstones: tombstones, syncMergedAt: at }),
    });
    isApplying = false;
    // Should this pass end here, the next one still knows what the notes were before.
    base = common;
    return merged;
  }

  /** Ends whatever is under way, which is about another account or other notes. */
  function beginAnew(account: string | null): void {
    connection += 1;
    signedIn = account;
    waiting = [];
  }

  /** Turns syncing on. False when the user doesn't sign in. */
  async function connect(id: string): Promise<boolean> {
    const cloud = providerById(id);
    const account = await cloud?.connect();
    if (!cloud || !account) return false;
    beginAnew(account);
    cloud.bind(account);
    change({ syncProvider: id, syncAccount: account, syncICloudId: null });
    await syncNow();
    return true;
  }

  /**
   * Turns syncing off. The last merge is remembered: without it, whoever connects again would lose one of
   * two versions of each note that was changed here and elsewhere.
   */
  async function disconnect(): Promise<void> {
    const cloud = provider();
    beginAnew(null);
    change({ syncProvider: null, syncAccount: null, syncICloudId: null });
    setStatus({ state: 'off' });
    await cloud?.disconnect().catch(() => {});
  }

  /** Call it once the notes of this device were reset. */
  async function forgetSyncBase(): Promise<void> {
    beginAnew(null);
    base = null;
    setStatus({ state: 'off' });
    await baseFile.remove();
  }

  /** Tells of each change of the notes that is made on this device, until the returned function is called. */
  function onOwnChange(listener: () => void): () => void {
    return notes.subscribe(({ data }, before) => {
      if (!isApplying && data !== before.data) listener();
    });
  }

  return { syncNow, connect, disconnect, forgetSyncBase, onOwnChange };
}

/** The files of which nothing has to be read again. */
function versionsIn(
  { found, files }: CloudNotes,
  docs: readonly FoundDoc[],
  last: KeptBase | null,
): readonly string[] {
  const unread = files.filter(({ text }) => text === null).map(({ version }) => version);
  const known = [...(last?.versions ?? []), ...[...files, ...docs].map(({ version }) => version)];
  return found
    .map(({ version }) => version)
    .filter((version) => known.includes(version) && !unread.includes(version));
}
