// A simulated device, with its notes, database, files and sync.
import { mkdirSync } from 'node:fs';
import { nodeDatabases } from '@/platform/database/node';
import type { Database, Databases } from '@/platform/database/types';
import type { Files } from '@/platform/files/types';
import type { NotesState } from '@/state/notesState';
import { createNotes } from '@/state/useNotes';
import { createPersistence } from '@/storage/saving/createPersistence';
import { createSync } from '@/storage/sync/createSync';
import { createGoogleDrive } from '@/storage/sync/googleDrive';
import type { SyncStatus } from '@/storage/sync/syncStatus';
import type { Cloud } from '@/testing/cloud';
import { clocks } from './world.ts';

export const ACCOUNT = 'somebody@example.com';

type Place = {
  /** The folder of its database. */
  readonly folder: string;
  readonly files: Files;
  readonly cloud: Pick<Cloud, 'fetch'>;
  /** How far its clock is off, in milliseconds. */
  readonly off?: number;
  readonly account?: string | null;
  /** What a closing page keeps for its next start. */
  readonly lastWords?: { text: string | null };
};

export async function startDevice(place: Place) {
  const { folder, files, cloud, off = 0, account = ACCOUNT, lastWords = { text: null } } = place;
  const clock = { off };
  return clocks.run(clock, async () => {
    mkdirSync(folder, { recursive: true });
    const notes = createNotes();
    const connections: Database[] = [];
    let isAlive = true;
    let isEditing = false;
    const ended = new Promise<never>(() => {});
    /** After the device is killed, wrapped functions never resolve, as if the process had ended. */
    const guard =
      <A extends readonly unknown[], R>(work: (...args: A) => Promise<R>) =>
      async (...args: A): Promise<R> => {
        if (!isAlive) return ended;
        const result = await work(...args).catch((error) =>
          isAlive ? Promise.reject(error) : ended,
        );
        return isAlive ? result : ended;
      };
    const guardAll = <T extends object>(object: T, wrap: typeof guard = guard): T =>
      Object.fromEntries(
        Object.entries(object).map(([name, work]) => [name, wrap(work as () => Promise<unknown>)]),
      ) as T;

    /** Calls of sync that wait for `release`, so that a storm can do anything in between. */
    const held: (() => void)[] = [];
    let isHolding = true;
    const hold = <A extends readonly unknown[], R>(work: (...args: A) => Promise<R>) =>
      guard(async (...args: A) => {
        if (isHolding) await new Promise<void>((resolve) => held.push(resolve));
        return isAlive ? work(...args) : ended;
      });

    /** While it is full, no notes can be saved. */
    const disk = { isFull: false };
    const databases = nodeDatabases(folder);
    const originals = new Map<Database, Database>();
    const opening = (open: Databases['open']) => async (name: string) => {
      const connection = await open(name);
      connections.push(connection);
      const exec = async (script: string) => {
        if (disk.isFull) throw new Error('database or disk is full');
        return connection.exec(script);
      };
      const guarded = guardAll({ ...connection, exec });
      originals.set(guarded, connection);
      return guarded;
    };
    let leave = () => {};
    const persistence = createPersistence(notes, {
      databases: guardAll({
        ...databases,
        open: opening(databases.open),
        openCopy: opening(databases.openCopy),
        backup: (from: Database, name: string) =>
          databases.backup(originals.get(from) ?? from, name),
      }),
      version: 'torture',
      legacyStore: { get: async () => null, set: async () => {}, keys: async () => [] },
      onAppState: (listener) => {
        leave = () => listener('background');
        return () => {};
      },
      lastWords: {
        keep: (text) => {
          lastWords.text = text;
        },
        read: () => lastWords.text,
        forget: () => {
          lastWords.text = null;
        },
      },
    });

    /** The account that is signed in on the device, if any, and the one that the user chooses when asked. */
    const google = { account, chosen: account };
    const drive = createGoogleDrive(
      {
        signIn: async () => {
          google.account ??= google.chosen;
          return google.account;
        },
        signInSilently: async () => google.account,
        signOut: async () => {
          google.account = null;
        },
        current: async () => google.account,
        accessToken: async () => google.account ?? '',
      },
      guardAll(files),
      hold(cloud.fetch),
    );
    const status: { now: SyncStatus } = { now: { state: 'off' } };
    const sync = createSync({
      notes,
      files: guardAll(files, hold),
      providerById: (id) => (id === 'google' ? drive : null),
      isEditing: () => isEditing,
      flushSaves: hold(persistence.flushSaves),
      setStatus: (next) => {
        status.now = next;
      },
    });
    await persistence.startPersistence();

    /** Ends the simulated process at once. */
    async function kill() {
      isAlive = false;
      for (const connection of connections) await connection.close().catch(() => {});
    }

    return {
      google,
      backups: drive.backups,
      clock,
      disk,
      store: notes,
      notes: notes.getState,
      set: (state: Partial<NotesState>) => notes.setState(state),
      status: () => status.now,
      flushSaves: persistence.flushSaves,
      edit: (editing: boolean) => {
        isEditing = editing;
      },
      isWaiting: () => held.length > 0,
      /** Lets the first waiting call continue. */
      release: () => held.shift()?.(),
      /** Lets all calls continue, and holds no more. */
      releaseAll: () => {
        isHolding = false;
        for (const release of held.splice(0)) release();
      },
      holdAgain: () => {
        isHolding = true;
      },
      /** Calls a function with this device's clock. */
      run: <T>(act: (device: typeof sync) => T): T => clocks.run(clock, () => act(sync)),
      kill,
      /** Ends the process as a browser does when the user closes the page: no save can finish any more. */
      closePage() {
        clocks.run(clock, leave);
        return kill();
      },
    };
  });
}

export type Device = Awaited<ReturnType<typeof startDevice>>;
