/** A file for the archive. `name` must be ASCII. `read` is called only when the file is written. */
export type ZipEntry = { readonly name: string; readonly read: () => Promise<Uint8Array> };

const LOCAL_HEADER = 0x04034b50;
const DIRECTORY_HEADER = 0x02014b50;
const DIRECTORY_END = 0x06054b50;
const VERSION = 20;
/** 1 January 1980, the earliest date in a zip archive. */
const NO_DATE = 0x21;

/**
 * Writes a zip archive without compression. It carries damaged databases to a person who can repair them,
 * and they must arrive unchanged.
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
    const about = [
      short(0), // flags
      short(0), // method: not compressed
      short(0), // time
      short(NO_DATE),
      long(checksum(bytes)),
      long(bytes.length), // compressed size
      long(bytes.length), // size
      short(nameBytes.length),
      short(0), // length of extra fields
    ];
    const start = offset;
    await add(join([long(LOCAL_HEADER), short(VERSION), ...about, nameBytes]));
    await add(bytes);
    const directoryEntry = [
      long(DIRECTORY_HEADER),
      short(VERSION), // written by
      short(VERSION), // needed to read it
      ...about,
      short(0), // length of a comment
      short(0), // disk
      short(0), // internal attributes
      long(0), // external attributes
      long(start),
      nameBytes,
    ];
    directory.push(join(directoryEntry));
  }

  const listed = join(directory);
  const start = offset;
  await add(listed);
  const count = short(entries.length);
  const end = [
    long(DIRECTORY_END),
    short(0), // disk
    short(0), // disk of the directory
    count, // entries on this disk
    count, // entries
    long(listed.length),
    long(start),
    short(0), // length of a comment
  ];
  await add(join(end));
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
