import { isNumber, isText } from '@/model/exchange/checkRecords';
import type { KeptSettings } from '@/model/exchange/settingsKinds';
import type { Millis, NoteData } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import type { Files } from '@/platform/files/types';
import { parseRecord } from '../parseJson';
import { readEdits, type SyncBase } from './edits';
import { readNotes } from './syncDoc';

/** What this device remembers of its last merge. */
export type KeptBase = SyncBase & {
  readonly account: string | null;
  readonly mergedAt: Millis;
  /** When the order of these notes was settled, by the document that has it. */
  readonly savedAt: Millis;
  /** The versions of cloud files whose notes are in these. */
  readonly versions: readonly string[];
  /** The name or version of a cloud file that holds all of this; null when there is none. */
  readonly heldBy: string | null;
  readonly tombstones: Tombstones;
  readonly kept: KeptSettings | null;
};

const NAME = 'sync-base.json';

export async function readBase(files: Files, here: NoteData): Promise<KeptBase | null> {
  const stored = parseRecord((await files.read(NAME).catch(() => null)) ?? '');
  const data = stored && (await readNotes(stored, here));
  const edits = readEdits(stored?.edits);
  if (!data || !edits || !isNumber(stored.mergedAt) || !Array.isArray(stored.versions)) return null;
  return {
    data,
    edits,
    account: isText(stored.account) ? stored.account : null,
    mergedAt: stored.mergedAt,
    savedAt: Number(stored.savedAt) || 0,
    versions: stored.versions.filter(isText),
    heldBy: isText(stored.heldBy) ? stored.heldBy : null,
    tombstones: stored.tombstones as Tombstones,
    kept: stored.kept as KeptSettings | null,
  };
}

/** Takes the notes as text, too: they were just written for the cloud. */
export async function writeBase(
  files: Files,
  { data: _, ...members }: KeptBase,
  notes: string,
): Promise<void> {
  const text = `${notes.slice(0, -1)},${JSON.stringify(members).slice(1)}`;
  await files.write(NAME, (write) => write(text)).catch(() => {});
}

export const removeBase = (files: Files): Promise<void> => files.remove(NAME).catch(() => {});
