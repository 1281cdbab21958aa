import { ImportError } from '@/import/importDoc';
import { notAZip, tooMany, type ZipLimits } from './limits';
import { END_BYTES, findDirectory, zipDirectory } from './zipDirectory';

export type ArchiveFile = {
  readonly size: number;
  /** Reads the bytes from one offset to another. */
  readonly slice: (from: number, to: number) => Promise<Uint8Array>;
};

type Range = { readonly from: number; readonly to: number };

/** Entries with a smaller gap than this are read in one go, since each read has a fixed cost. */
const NEAR = 64 * 1024;

/** A phone opens no more than a thousand files at once. */
const TOGETHER = 32;

/** How many bytes are read at a time: few enough for a phone to pass on without blocking the screen. */
const PIECE = 2 * 1024 * 1024;

/**
 * Loads only the wanted entries of an archive, each at its own offset. Most bytes of a large export are photos: they
 * stay zero, and take up no memory.
 */
export async function loadArchive(
  { size, slice }: ArchiveFile,
  wanted: (name: string) => boolean,
  limits: ZipLimits,
): Promise<Uint8Array> {
  const archive = new Uint8Array(size);
  const load = async ({ from, to }: Range) => {
    for (let at = from; at < to; at += PIECE) {
      archive.set(await slice(at, Math.min(to, at + PIECE)), at);
    }
  };
  try {
    await load({ from: Math.max(0, size - END_BYTES), to: size });
    const directory = findDirectory(new DataView(archive.buffer));
    await load({ from: directory.begin, to: directory.end });
    const ranges = rangesToLoad(archive, directory.begin, wanted, limits);
    for (let at = 0; at < ranges.length; at += TOGETHER) {
      await Promise.all(ranges.slice(at, at + TOGETHER).map(load));
    }
    return archive;
  } catch (error) {
    throw error instanceof ImportError ? error : notAZip();
  }
}

function rangesToLoad(
  archive: Uint8Array,
  end: number,
  wanted: (name: string) => boolean,
  { maxEntries }: ZipLimits,
): readonly Range[] {
  const entries: { readonly header: number; readonly isWanted: boolean }[] = [];
  for (const { name, header } of zipDirectory(archive)) {
    if (entries.length === maxEntries) throw tooMany();
    entries.push({ header, isWanted: wanted(name) });
  }
  entries.sort((a, b) => a.header - b.header);
  const ranges: { from: number; to: number }[] = [];
  for (const [index, { header, isWanted }] of entries.entries()) {
    if (!isWanted) continue;
    const last = ranges.at(-1);
    const to = Math.min(end, entries[index + 1]?.header ?? end);
    if (last && header - last.to < NEAR) last.to = to;
    else ranges.push({ from: header, to });
  }
  return ranges;
}
