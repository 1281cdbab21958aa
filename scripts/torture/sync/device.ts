// A whole device: its notes, their database, its files, and the sync with the user's others.
import { AsyncLocalStorage } from 'node:async_hooks';
import { mkdirSync } from 'node:fs';
import { nodeDatabases } from '@/platform/database/node';
import type { Database, Databases } from '@/platform/database/types';
import { nodeFiles } from '@/platform/files/node';
import type { NotesState } from '@/state/notesState';
import { createNotes } from '@/state/useNotes';
import { createPersistence } from '@/storage/createPersistence';
import { createSync } from '@/storage/sync/createSync';
import { createGoogleDrive } from '@/storage/sync/googleDrive';
import type { SyncStatus } from '@/storage/sync/syncStatus';
import type { Cloud } from './cloud.ts';

const ACCOUNT = 'somebody@example.com';

/** The time in the world; the clock of each device is some minutes off. */
export const world = { time: Date.UTC(2026, 2, 2, 9) };
const clocks = new AsyncLocalStorage<{ off: number }>();

/** Puts the world's time, as each device sees it, and its chance in the place of this machine's. */
export function takeWorldTime(random: () => number): () => void {
  const { now } = Date;
  const { random: chance } = Math;
  world.time = Date.UTC(2026, 2, 2, 9);
  Math.random = random;
  Date.now = () => Math.floor(world.time + (clocks.getStore()?.off ?? 0));
  return () => {
    Date.now = now;
    Math.random = chance;
  };
}

export async function startDevice(folder: string, cloud: Pick<Cloud, 'fetch'>, off: number) {
  const clock = { off };
  return clocks.run(clock, async () => {
    mkdirSync(folder, { recursive: true });
    const notes = createNotes();
    const connections: Database[] = [];
    let isAlive = true;
    let isEditing = false;
    const ended = new Promise<never>(() => {});
    /** After the end of a process nothing of it goes on. */
    const guard =
      <A extends readonly unknown[], R>(work: (...args: A) => Promise<R>) =>
      async (...args: A): Promise<R> => {
        if (!isAlive) return ended;
        const result = await work(...args).catch((error) =>
          isAlive ? Promise.reject(error) : ended,
        );
        return isAlive ? result : ended;
      };
    const guardAll = <T extends object>(object: T): T =>
      Object.fromEntries(
        Object.entries(object).map(([name, work]) => [name, guard(work as () => Promise<unknown>)]),
      ) as T;

    const databases = nodeDatabases(folder);
    const originals = new Map<Database, Database>();
    const opening = (open: Databases['open']) => async (name: string) => {
      const connection = await open(name);
      connections.push(connection);
      const guarded = guardAll(connection);
      originals.set(guarded, connection);
      return guarded;
    };
    const persistence = createPersistence(notes, {
      databases: guardAll({
        ...databases,
        open: opening(databases.open),
        openCopy: opening(databases.openCopy),
        backup: (from: Database, name: string) =>
          databases.backup(originals.get(from) ?? from, name),
      }),
      version: 'torture',
      legacyStore: { get: async () => null, set: async () => {} },
      onAppState: () => () => {},
      lastWords: { keep: () => {}, read: () => null, forget: () => {} },
    });

    /** The account that is signed in on the device, or null for nobody. */
    const google: { account: string | null } = { account: ACCOUNT };
    const sent = new Set<Promise<unknown>>();
    /** Requests that wait until the storm lets them go: so the same seed always brings the same storm. */
    const held: (() => void)[] = [];
    let isHolding = true;
    const drive = createGoogleDrive(
      {
        signIn: async () => google.account,
        signInSilently: async () => google.account,
        signOut: async () => {},
        current: async () => google.account,
        accessToken: async () => 'token',
      },
      guard(async (...request: Parameters<typeof fetch>) => {
        if (isHolding) await new Promise<void>((resolve) => held.push(resolve));
        const answer = cloud.fetch(...request);
        sent.add(answer);
        return answer.finally(() => sent.delete(answer));
      }),
    );
    const status: { now: SyncStatus } = { now: { state: 'off' } };
    const sync = createSync({
      notes,
      files: guardAll(nodeFiles(folder)),
      providerById: (id) => (id === 'google' ? drive : null),
      isEditing: () => isEditing,
      flushSaves: persistence.flushSaves,
      setStatus: (next) => {
        status.now = next;
      },
    });
    await persistence.startPersistence();
    sync.onOwnChange(() => {});

    return {
      folder,
      google,
      clock,
      notes: notes.getState,
      set: (state: Partial<NotesState>) => notes.setState(state),
      status: () => status.now,
      flushSaves: persistence.flushSaves,
      edit: (editing: boolean) => {
        isEditing = editing;
      },
      isWaiting: () => held.length > 0,
      /** Lets the next request go. */
      release: () => held.shift()?.(),
      /** Lets all requests go from now on. */
      releaseAll: () => {
        isHolding = false;
        for (const release of held.splice(0)) release();
      },
      /** Does something by the clock of this device. */
      run: <T>(act: (device: typeof sync) => T): T => clocks.run(clock, () => act(sync)),
      /** Ends the process, in the midst of whatever it does. What it has sent still arrives. */
      async kill() {
        isAlive = false;
        for (const connection of connections) await connection.close().catch(() => {});
        await Promise.allSettled(sent);
      },
    };
  });
}

export type Device = Awaited<ReturnType<typeof startDevice>>;
