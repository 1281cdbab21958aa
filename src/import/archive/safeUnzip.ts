import { Inflate, inflateSync } from 'fflate';
import { ImportError } from '@/import/importDoc';
import { checksumOf } from './checksum';
import { notAZip, tooBig, tooMany, type ZipLimits } from './limits';
import { type ZipEntry, zipDirectory } from './zipDirectory';

/** Counts the unpacked bytes of all archives that are limited together. */
export type UnzipBudget = { total: number };

export const newBudget = (): UnzipBudget => ({ total: 0 });

/** How many packed bytes are unpacked at a time: few enough to stop even a zip bomb near its limit. */
const PACKED_AT_ONCE = 16 * 1024;

/** An unpacked entry, with its index among all wanted ones. */
export type Unzipped = {
  readonly name: string;
  readonly bytes: Uint8Array;
  readonly index: number;
  readonly count: number;
};

/**
 * The wanted entries of an archive by their names. The sizes that it declares are checked before anything
 * is unpacked, and the unpacked bytes are counted, in case the sizes are wrong. Entries that weren't packed
 * are views of the archive's own bytes.
 */
export function safeUnzip(
  archive: Uint8Array,
  wanted: (name: string) => boolean,
  limits: ZipLimits,
  budget?: UnzipBudget,
): Map<string, Uint8Array> {
  const unpacked = new Map<string, Uint8Array>();
  for (const { name, bytes } of unzipEach(archive, wanted, limits, budget)) {
    unpacked.set(name, bytes);
  }
  return unpacked;
}

/** Like `safeUnzip`, but unpacks each entry only when the caller asks for the next one. */
export function* unzipEach(
  archive: Uint8Array,
  wanted: (name: string) => boolean,
  limits: ZipLimits,
  budget: UnzipBudget = newBudget(),
): Generator<Unzipped, void> {
  try {
    const entries = listWanted(archive, wanted, limits, budget);
    let index = 0;
    for (const [name, entry] of entries) {
      yield { name, bytes: unpack(archive, entry, limits, budget), index, count: entries.size };
      index += 1;
    }
  } catch (error) {
    throw error instanceof ImportError ? error : notAZip();
  }
}

export function safeUnzipText(
  archive: Uint8Array,
  wanted: (name: string) => boolean,
  limits: ZipLimits,
): Map<string, string> {
  const decoder = new TextDecoder();
  const texts = new Map<string, string>();
  for (const [name, bytes] of safeUnzip(archive, wanted, limits)) {
    texts.set(name, decoder.decode(bytes));
  }
  return texts;
}

function listWanted(
  archive: Uint8Array,
  wanted: (name: string) => boolean,
  limits: ZipLimits,
  budget: UnzipBudget,
): Map<string, ZipEntry> {
  const entries = new Map<string, ZipEntry>();
  let count = 0;
  let declared = budget.total;
  for (const entry of zipDirectory(archive)) {
    count += 1;
    if (count > limits.maxEntries) throw tooMany();
    if (!wanted(entry.name)) continue;
    declared += entry.size;
    if (entry.size > limits.maxEntryBytes || declared > limits.maxTotalBytes) throw tooBig();
    entries.set(entry.name, entry);
  }
  return entries;
}

function unpack(
  archive: Uint8Array,
  entry: ZipEntry,
  limits: ZipLimits,
  budget: UnzipBudget,
): Uint8Array {
  const start = entry.start();
  const packed = archive.subarray(start, start + entry.packedSize);
  if (entry.encrypted || packed.length !== entry.packedSize) throw notAZip();

  let size = 0;
  const count = (bytes: number) => {
    size += bytes;
    budget.total += bytes;
    if (size > limits.maxEntryBytes || budget.total > limits.maxTotalBytes) throw tooBig();
  };
  const bytes = unpackedBytes(entry, packed, count);
  if (checksumOf(bytes) !== entry.checksum) throw notAZip();
  return bytes;
}

function unpackedBytes(
  { method, size }: ZipEntry,
  packed: Uint8Array,
  count: (bytes: number) => void,
): Uint8Array {
  if (method === 0) {
    count(packed.length);
    return packed;
  }
  if (method !== 8) throw notAZip();
  if (packed.length <= PACKED_AT_ONCE) {
    // Many times faster than a stream. The buffer has room for one more byte, to detect a wrong size.
    const bytes = inflateSync(packed, { out: new Uint8Array(size + 1) });
    if (bytes.length === size) {
      count(size);
      return bytes;
    }
  }
  return inflate(packed, count);
}

function inflate(packed: Uint8Array, count: (bytes: number) => void): Uint8Array {
  const chunks: Uint8Array[] = [];
  let size = 0;
  const stream = new Inflate((chunk) => {
    count(chunk.length);
    size += chunk.length;
    chunks.push(chunk);
  });
  for (let at = 0; at < packed.length || at === 0; at += PACKED_AT_ONCE) {
    const next = at + PACKED_AT_ONCE;
    stream.push(packed.subarray(at, next), next >= packed.length);
  }
  const [only] = chunks;
  if (only && chunks.length === 1) return only;
  const joined = new Uint8Array(size);
  let end = 0;
  for (const chunk of chunks) {
    joined.set(chunk, end);
    end += chunk.length;
  }
  return joined;
}
