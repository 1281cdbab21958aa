import type { Millis, NoteData } from '@/model/records';
import { DAY_MS } from '../copies/ageOf';
import type { CloudNotes, FileVersion } from './provider';
import { readDoc, type SyncDoc } from './syncDoc';

export const SYNC_MESSAGES = {
  unreadable:
    'Couldn’t read your notes in the cloud yet. Nothing was changed. Vellumary will try again.',
  newer: 'Your notes in the cloud were saved by a newer Vellumary. Update to keep syncing.',
  damaged: 'Some notes in the cloud couldn’t be read, so nothing was changed there.',
  ask: 'No notes were found in the cloud. Start fresh there with this phone’s notes?',
} as const;

/**
 * How long a damaged file stops the other devices from syncing after its last change. The device that wrote it replaces it
 * once its changes are too long for a file of their own, but may be gone for good.
 */
const REPLACED_MS: Millis = DAY_MS;

export type FoundDoc = FileVersion & { readonly doc: SyncDoc };

export type SyncPlan =
  | { readonly do: 'error'; readonly message: string }
  | { readonly do: 'ask' }
  | { readonly do: 'merge'; readonly docs: readonly FoundDoc[] };

/** Decides whether to merge with the files in the cloud. When in doubt, nothing is written there. */
export async function planSync(found: {
  readonly cloud: CloudNotes;
  readonly here: NoteData;
  readonly syncedBefore: boolean;
  /** The user agreed to fill an empty cloud with this device's notes. */
  readonly startFresh: boolean;
}): Promise<SyncPlan> {
  const { cloud, here, syncedBefore, startFresh } = found;
  const isAbandoned = ({ version }: FileVersion) =>
    cloud.found.some(
      (file) => file.version === version && cloud.readAt - file.modifiedAt > REPLACED_MS,
    );
  if (cloud.found.length === 0) {
    const hasNotes = Object.keys(here.blocks).length + Object.keys(here.pages).length > 0;
    const isFirst = !syncedBefore && hasNotes;
    return startFresh || isFirst ? { do: 'merge', docs: [] } : { do: 'ask' };
  }
  const docs: FoundDoc[] = [];
  for (const { text, isNeeded, ...file } of cloud.files) {
    const doc = text === null ? null : await readDoc(text, here);
    if (doc === 'newer') {
      if (isNeeded) return { do: 'error', message: SYNC_MESSAGES.newer };
    } else if (doc) docs.push({ ...file, doc });
    else if (isNeeded && !isAbandoned(file)) {
      return { do: 'error', message: SYNC_MESSAGES.damaged };
    }
  }
  return { do: 'merge', docs };
}

/**
 * Whether a pass may apply and write its result. While the user edits a note, changes from elsewhere
 * wait for the next pass.
 */
export const maySync = ({ editing, incoming }: { editing: boolean; incoming: boolean }): boolean =>
  !(editing && incoming);
