/** A file for the archive, with a plain name. It is read only when its turn comes. */
export type ZipEntry = { readonly name: string; readonly read: () => Promise<Uint8Array> };

const LOCAL_HEADER = 0x04034b50;
const DIRECTORY_HEADER = 0x02014b50;
const DIRECTORY_END = 0x06054b50;
const VERSION = 20;
/** 1 January 1980, the first day that an archive can name. */
const NO_DATE = 0x21;

/**
 * Writes a zip archive of files as they are, without compression: what a damaged database still holds
 * must reach whoever repairs it unchanged.
 */
export async function writeZip(
  entries: readonly ZipEntry[],
  write: (piece: Uint8Array) => Promise<void>,
): Promise<void> {
  const directory: Uint8Array[] = [];
  let offset = 0;
  const add = async (piece: Uint8Array) => {
    offset += piece.length;
    await write(piece);
  };

  for (const { name, read } of entries) {
    const bytes = await read();
    const nameBytes = new TextEncoder().encode(name);
    // Flags, method, time, date, checksum, packed and unpacked size, length of the name and of extras.
    const about = [
      ...[short(0), short(0), short(0), short(NO_DATE), long(checksum(bytes))],
      ...[long(bytes.length), long(bytes.length), short(nameBytes.length), short(0)],
    ];
    const start = offset;
    await add(join([long(LOCAL_HEADER), short(VERSION), ...about, nameBytes]));
    await add(bytes);
    // After that: length of a comment, disk, attributes inside and outside, and where the file begins.
    const where = [short(0), short(0), short(0), long(0), long(start)];
    const header = [long(DIRECTORY_HEADER), short(VERSION), short(VERSION), ...about];
    directory.push(join([...header, ...where, nameBytes]));
  }

  const listed = join(directory);
  const start = offset;
  await add(listed);
  const count = short(entries.length);
  const end = [long(DIRECTORY_END), short(0), short(0), count, count];
  await add(join([...end, long(listed.length), long(start), short(0)]));
}

const short = (value: number) => Uint8Array.of(value, value >>> 8);
const long = (value: number) => Uint8Array.of(value, value >>> 8, value >>> 16, value >>> 24);

function join(pieces: readonly Uint8Array[]): Uint8Array {
  const joined = new Uint8Array(pieces.reduce((length, piece) => length + piece.length, 0));
  let at = 0;
  for (const piece of pieces) {
    joined.set(piece, at);
    at += piece.length;
  }
  return joined;
}

const CHECKSUMS = Uint32Array.from({ length: 256 }, (_, byte) => {
  let sum = byte;
  for (let bit = 0; bit < 8; bit += 1) sum = sum & 1 ? (sum >>> 1) ^ 0xedb88320 : sum >>> 1;
  return sum;
});

/** CRC-32, which every reader of the archive checks. */
function checksum(bytes: Uint8Array): number {
  let sum = 0xffffffff;
  for (const byte of bytes) sum = (sum >>> 8) ^ (CHECKSUMS[(sum ^ byte) & 0xff] ?? 0);
  return ~sum >>> 0;
}
