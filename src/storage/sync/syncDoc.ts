import { isNumber, isPlainRecord } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import type { Millis, NoteData } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { parseRecord } from '../parseJson';
import { recoverNotesData } from '../recoverNotes';
import { canonicalText } from './canonicalText';

/** The version that this build writes. Earlier ones are read alike. */
export const SYNC_VERSION = 3;

/** All notes of a user as one device knows them. Each device writes its own into the cloud. */
export type SyncDoc = {
  readonly v: number;
  readonly savedAt: Millis;
  readonly device: string;
  readonly data: NoteData;
  readonly tombstones: Tombstones;
  /** The settings that are merged between devices, as the document has them. */
  readonly kept?: unknown;
};

/** A document that holds anything unreadable counts as damaged: it is never half used. */
export function readDoc(text: string): SyncDoc | 'newer' | null {
  const doc = parseRecord(text);
  if (!doc || !isNumber(doc.v)) return null;
  if (doc.v > SYNC_VERSION) return 'newer';
  if (doc.v < 1 || !isPlainRecord(doc.tombstones)) return null;
  const recovered = recoverNotesData(doc.data);
  if (!recovered || recovered.dropped > 0) return null;
  const times = Object.entries(doc.tombstones).filter(([, deletedAt]) => isNumber(deletedAt));
  return {
    v: doc.v,
    savedAt: isNumber(doc.savedAt) ? doc.savedAt : 0,
    device: String(doc.device ?? ''),
    data: recovered.data,
    tombstones: Object.fromEntries(times) as Tombstones,
    kept: doc.kept,
  };
}

/** Whether the document says all of this already, so that there is no need to write another. */
export function sameSyncDoc(
  doc: SyncDoc,
  data: NoteData,
  tombstones: Tombstones,
  kept: unknown,
): boolean {
  return (
    isSame(doc.data, data) &&
    isSame(doc.tombstones, tombstones) &&
    keptKey(doc.kept) === keptKey(kept)
  );
}

/** Compares kept settings. Their lists are collections, in which the order means nothing. */
function keptKey(kept: unknown): string {
  if (!isPlainRecord(kept)) return 'null';
  const members = Object.entries(kept).map(([name, value]) => [
    name,
    Array.isArray(value) ? value.map(canonicalText).sort() : value,
  ]);
  return canonicalText(Object.fromEntries(members));
}
