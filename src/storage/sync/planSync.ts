import { mergeSync } from './mergeSync';
import { readDoc, type SyncDoc } from './syncDoc';

export const SYNC_MESSAGES = {
  unreadable:
    'Couldn’t read your notes in the cloud yet. Nothing was changed. Vellumary will try again.',
  newer: 'Your notes in the cloud were saved by a newer Vellumary. Update to keep syncing.',
  damaged: 'Some notes in the cloud couldn’t be read, so nothing was changed there.',
  ask: 'No notes were found in the cloud. Start fresh there with this phone’s notes?',
} as const;

export type SyncConflict = {
  readonly id: string;
  /** Null when it couldn't be read. */
  readonly text: string | null;
  /** A file of its own, and not another version of the main one that the provider must resolve. */
  readonly file: boolean;
};

/** What a sync found in the cloud. */
export type SyncRead = {
  readonly ok: boolean;
  /** Null when the cloud holds no notes. */
  readonly raw: string | null;
  readonly conflicts: readonly SyncConflict[];
  readonly message?: string;
};

export type SyncPlan =
  | { readonly do: 'error'; readonly message: string }
  | { readonly do: 'ask' }
  | {
      readonly do: 'merge';
      readonly remote: SyncDoc | null;
      /** Versions to resolve once the merged notes are written. */
      readonly resolve: readonly string[];
    };

/** Whether to merge with what the cloud holds. Whenever that is in doubt, nothing is written there. */
export function planSync(found: {
  readonly read: SyncRead;
  readonly syncedBefore: boolean;
  readonly localNotes: number;
  /** The user agreed to fill an empty cloud with this device's notes. */
  readonly startFresh: boolean;
}): SyncPlan {
  const { read, syncedBefore, localNotes, startFresh } = found;
  if (!read.ok) return { do: 'error', message: read.message ?? SYNC_MESSAGES.unreadable };
  if (read.raw === null) {
    const isFirst = !syncedBefore && localNotes > 0;
    return startFresh || isFirst ? { do: 'merge', remote: null, resolve: [] } : { do: 'ask' };
  }
  const main = readDoc(read.raw);
  if (main === 'newer') return { do: 'error', message: SYNC_MESSAGES.newer };
  if (!main) return { do: 'error', message: SYNC_MESSAGES.damaged };

  let remote = main;
  const resolve: string[] = [];
  for (const conflict of read.conflicts) {
    const doc = conflict.text === null ? null : readDoc(conflict.text);
    if (!doc || doc === 'newer') continue;
    if (!conflict.file) resolve.push(conflict.id);
    remote = joinDocs(remote, doc);
  }
  return { do: 'merge', remote, resolve };
}

function joinDocs(main: SyncDoc, other: SyncDoc): SyncDoc {
  const savedAt = Math.max(main.savedAt, other.savedAt);
  const merged = mergeSync({ ...main, changedAt: main.savedAt }, other, savedAt);
  return { ...main, ...merged, savedAt };
}

/**
 * Whether a pass may apply and write its result. While the user edits a note, changes from elsewhere
 * wait for the next pass.
 */
export const maySync = ({ editing, incoming }: { editing: boolean; incoming: boolean }): boolean =>
  !(editing && incoming);
