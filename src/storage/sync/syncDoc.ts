import { isNumber, isPlainRecord } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import type { Millis, NoteData } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { canonicalText } from './canonicalText';
import { type NoteEdits, readEdits } from './edits';
import { sameNotes } from './keepSame';
import { readNotes } from './notesText';

/** The version that this build writes. Earlier ones are read alike. */
const SYNC_VERSION = 3;

/** All notes of a user as one device knows them. Each device writes its own into the cloud. */
export type SyncDoc = {
  readonly v: number;
  readonly savedAt: Millis;
  readonly device: string;
  readonly data: NoteData;
  readonly tombstones: Tombstones;
  /** The settings that are merged between devices, as the document has them. */
  readonly kept?: unknown;
  /** Null in documents of earlier versions. */
  readonly edits: NoteEdits | null;
};

/** A document that holds anything unreadable counts as damaged: it is never half used. */
export async function readDoc(text: string, here: NoteData): Promise<SyncDoc | 'newer' | null> {
  const file = await readNotes(text, here);
  if (!file || !isNumber(file.members.v)) return null;
  const { v, savedAt, device, tombstones, kept, edits } = file.members;
  if (Number(v) > SYNC_VERSION) return 'newer';
  if (Number(v) < 1 || !isPlainRecord(tombstones) || !file.notes) return null;
  const times = Object.entries(tombstones).filter(([, deletedAt]) => isNumber(deletedAt));
  return {
    v: Number(v),
    savedAt: isNumber(savedAt) ? savedAt : 0,
    device: String(device ?? ''),
    data: file.notes,
    tombstones: Object.fromEntries(times) as Tombstones,
    kept,
    edits: readEdits(edits),
  };
}

/** The document, with its notes as `writeNotes` gives them. */
export function writeDoc(doc: Omit<SyncDoc, 'v' | 'data'>, notes: string): string {
  const { savedAt, device, ...members } = doc;
  const begin = JSON.stringify({ v: SYNC_VERSION, savedAt, device }).slice(0, -1);
  return `${begin},"data":${notes},${JSON.stringify(members).slice(1)}`;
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

/** Whether the document says all of this already, so that there is no need to write another. */
export const sameSyncDoc = (
  doc: SyncDoc,
  { data, tombstones, kept, edits }: Pick<SyncDoc, 'data' | 'tombstones' | 'kept' | 'edits'>,
): boolean =>
  sameNotes(doc.data, data) &&
  isSame(doc.tombstones, tombstones) &&
  isSame(doc.edits, edits) &&
  keptKey(doc.kept) === keptKey(kept);
