import { notAZip } from './limits';

export type ZipEntry = {
  readonly name: string;
  readonly encrypted: boolean;
  /** 0 is stored as it is, 8 deflated. */
  readonly method: number;
  readonly checksum: number;
  readonly packedSize: number;
  readonly size: number;
  /** The offset of the entry's header in the archive. */
  readonly header: number;
  /** Returns the offset of the entry's bytes, after the header. */
  readonly start: () => number;
};

const END = 0x06054b50;
const BIG_END = 0x06064b50;
const BIG_END_POINTER = 0x07064b50;
const LISTED = 0x02014b50;
const LOCAL = 0x04034b50;
const LONGEST_COMMENT = 0xffff;
const ELSEWHERE = 0xffffffff;

/**
 * Lists the entries in the directory at the end of an archive. Searching for their headers would also find the
 * entries of archives inside it.
 */
export function* zipDirectory(archive: Uint8Array): Generator<ZipEntry, void> {
  const view = new DataView(archive.buffer, archive.byteOffset, archive.byteLength);
  const { begin, end, shift } = findDirectory(view);
  let at = begin;
  while (at < end) {
    if (view.getUint32(at, true) !== LISTED) throw notAZip();
    const nameEnd = at + 46 + view.getUint16(at + 28, true);
    const extraEnd = nameEnd + view.getUint16(at + 30, true);
    const next = extraEnd + view.getUint16(at + 32, true);
    if (next > end) throw notAZip();

    const long = longNumbers(view, nameEnd, extraEnd);
    const number = (where: number) => {
      const short = view.getUint32(where, true);
      return short === ELSEWHERE ? long() : short;
    };
    const size = number(at + 24);
    const packedSize = number(at + 20);
    const header = number(at + 42) + shift;
    yield {
      name: entryName(archive.subarray(at + 46, nameEnd)),
      encrypted: (view.getUint16(at + 8, true) & 1) !== 0,
      method: view.getUint16(at + 10, true),
      checksum: view.getUint32(at + 16, true),
      packedSize,
      size,
      header,
      start: () => {
        if (view.getUint32(header, true) !== LOCAL) throw notAZip();
        return header + 30 + view.getUint16(header + 26, true) + view.getUint16(header + 28, true);
      },
    };
    at = next;
  }
}

/** How much of an archive's end is enough to find its directory. */
export const END_BYTES = LONGEST_COMMENT + 22 + 76;

/** `shift` is the number of bytes that were added before the archive later. */
export function findDirectory(view: DataView): { begin: number; end: number; shift: number } {
  const last = view.byteLength - 22;
  for (let at = last; at >= 0 && at >= last - LONGEST_COMMENT; at--) {
    if (view.getUint32(at, true) !== END) continue;
    if (at + 22 + view.getUint16(at + 20, true) > view.byteLength) continue;
    let end = at;
    let size = view.getUint32(at + 12, true);
    let offset = view.getUint32(at + 16, true);
    if (at >= 76 && view.getUint32(at - 20, true) === BIG_END_POINTER) {
      end = at - 76;
      if (view.getUint32(end, true) !== BIG_END) throw notAZip();
      size = Number(view.getBigUint64(end + 40, true));
      offset = Number(view.getBigUint64(end + 48, true));
    }
    const begin = end - size;
    if (begin < 0 || begin < offset) throw notAZip();
    return { begin, end, shift: begin - offset };
  }
  throw notAZip();
}

/** ZIP64: numbers too long for 32 bits stand in an extra field, in the same order. */
function longNumbers(view: DataView, begin: number, end: number): () => number {
  let at = begin;
  while (at + 4 <= end && view.getUint16(at, true) !== 1) at += 4 + view.getUint16(at + 2, true);
  at += 4;
  return () => {
    if (at + 8 > end) throw notAZip();
    const number = Number(view.getBigUint64(at, true));
    at += 8;
    return number;
  };
}

const strict = new TextDecoder('utf-8', { fatal: true });

/** Many programs write UTF-8 without saying so. */
function entryName(bytes: Uint8Array): string {
  try {
    return strict.decode(bytes);
  } catch {
    return Array.from(bytes, (byte) => String.fromCharCode(byte)).join('');
  }
}
