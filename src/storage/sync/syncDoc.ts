import { isNumber, isPlainRecord, validBlock, validPage } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import type { Millis, NoteData } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { parseRecord } from '../parseJson';
import { placeNotes } from '../recoverNotes';
import { canonicalText } from './canonicalText';
import { type NoteEdits, readEdits } from './edits';
import { inPeace } from './inPeace';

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
  /** Null in documents of earlier versions. */
  readonly edits: NoteEdits | null;
};

/**
 * A document that holds anything unreadable counts as damaged: it is never half used. Notes that say the
 * same as here come as the records they are here, so that whoever compares them next is done at once.
 */
export async function readDoc(text: string, here: NoteData): Promise<SyncDoc | 'newer' | null> {
  const doc = parseRecord(text);
  if (!doc || !isNumber(doc.v)) return null;
  if (doc.v > SYNC_VERSION) return 'newer';
  if (doc.v < 1 || !isPlainRecord(doc.tombstones)) return null;
  const data = await readNotes(doc.data, here);
  if (!data) return null;
  const times = Object.entries(doc.tombstones).filter(([, deletedAt]) => isNumber(deletedAt));
  return {
    v: doc.v,
    savedAt: isNumber(doc.savedAt) ? doc.savedAt : 0,
    device: String(doc.device ?? ''),
    data,
    tombstones: Object.fromEntries(times) as Tombstones,
    kept: doc.kept,
    edits: readEdits(doc.edits),
  };
}

/** Notes as they were written. Null when any of them is damaged. */
export async function readNotes(data: unknown, here: NoteData): Promise<NoteData | null> {
  if (!isPlainRecord(data) || !isPlainRecord(data.blocks) || !isPlainRecord(data.days)) return null;
  const blocks = await readRecords(data.blocks, here.blocks, validBlock);
  const pages = await readRecords(
    isPlainRecord(data.pages) ? data.pages : {},
    here.pages,
    validPage,
  );
  return blocks && pages && placeNotes(blocks, data.days, pages);
}

async function readRecords<T extends { readonly id: string }>(
  entries: Readonly<Record<string, unknown>>,
  here: Readonly<Record<string, T>>,
  isValid: (value: unknown) => value is T,
): Promise<Readonly<Record<string, T>> | null> {
  const records: Record<string, T> = {};
  const ids = Object.keys(entries);
  let isWhole = true;
  await inPeace(ids, (id) => {
    const value = entries[id];
    const ours = own(here, id);
    if (ours && isSame(ours, value)) records[id] = ours;
    else if (isValid(value) && value.id === id) records[id] = value;
    else isWhole = false;
  });
  return isWhole ? records : null;
}

/** The notes as JSON. */
export async function writeNotes({ blocks, days, pages }: NoteData): Promise<string> {
  const texts: string[] = [];
  await inPeace(Object.keys(blocks), (id) => {
    texts.push(`${JSON.stringify(id)}:${JSON.stringify(blocks[id])}`);
  });
  const others = `"days":${JSON.stringify(days)},"pages":${JSON.stringify(pages)}`;
  return `{"blocks":{${texts.join()}},${others}}`;
}

/** The document, with its notes as `writeNotes` gives them. */
export function writeDoc(doc: Omit<SyncDoc, 'v' | 'data'>, notes: string): string {
  const { savedAt, device, ...members } = doc;
  const begin = JSON.stringify({ v: SYNC_VERSION, savedAt, device }).slice(0, -1);
  return `${begin},"data":${notes},${JSON.stringify(members).slice(1)}`;
}

/** Compares kept settings. Their lists are collections, in which the order means nothing. */
export function keptKey(kept: unknown): string {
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
  isSame(doc.data, data) &&
  isSame(doc.tombstones, tombstones) &&
  isSame(doc.edits, edits) &&
  keptKey(doc.kept) === keptKey(kept);
