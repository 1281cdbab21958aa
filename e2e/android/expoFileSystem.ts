// Implements the parts of expo-file-system that the application uses with Node's file system. It throws errors in the
// same cases as the real one.
import {
  appendFileSync,
  closeSync,
  existsSync,
  mkdirSync,
  openSync,
  readdirSync,
  readFileSync,
  readSync,
  renameSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { PHONE_FOLDER } from './folder';

/** Files of other applications (`content:`) are read from the test's folder, by their names. */
const pathOf = (address: string) =>
  address.startsWith('content:') ? join(PHONE_FOLDER, basename(address)) : fileURLToPath(address);

class Entry {
  readonly path: string;

  constructor(...parts: (string | Entry)[]) {
    const [first = '', ...names] = parts.map((part) =>
      typeof part === 'string' ? part : part.uri,
    );
    this.path = join(pathOf(first), ...names);
  }
  get uri() {
    return pathToFileURL(this.path).href;
  }
  get name() {
    return basename(this.path);
  }
}

/** The bytes that still fit on the phone. */
export const disk = { room: Number.POSITIVE_INFINITY };

type Creation = { intermediates?: boolean; overwrite?: boolean; idempotent?: boolean };
type Writing = { append?: boolean; encoding?: 'base64' };

export const FileMode = { ReadOnly: 'r' };

export class File extends Entry {
  get exists() {
    return existsSync(this.path) && statSync(this.path).isFile();
  }
  get size() {
    return statSync(this.path).size;
  }
  get modificationTime() {
    return statSync(this.path).mtimeMs;
  }
  create({ intermediates, overwrite }: Creation = {}) {
    if (intermediates) mkdirSync(dirname(this.path), { recursive: true });
    writeFileSync(this.path, '', { flag: overwrite ? 'w' : 'wx' });
  }
  delete() {
    rmSync(this.path);
  }
  async write(content: string | Uint8Array, { append, encoding }: Writing = {}) {
    const whole = Buffer.from(content as string, encoding ?? 'utf8');
    if (typeof content === 'string' && whole.length > disk.room) throw new Error('ENOSPC');
    const bytes = whole.subarray(0, disk.room);
    if (append) appendFileSync(this.path, bytes);
    else writeFileSync(this.path, bytes);
  }
  async text() {
    return readFileSync(this.path, 'utf8');
  }
  async base64() {
    return readFileSync(this.path, 'base64');
  }
  open() {
    const file = openSync(this.path, 'r');
    const handle = {
      offset: 0,
      readBytes: async (length: number) => {
        const bytes = Buffer.alloc(length);
        const read = readSync(file, bytes, 0, length, handle.offset);
        handle.offset += read;
        return new Uint8Array(bytes.subarray(0, read));
      },
      close: () => closeSync(file),
    };
    return handle;
  }
  async bytes() {
    return new Uint8Array(readFileSync(this.path));
  }
}

export class Directory extends Entry {
  get exists() {
    return existsSync(this.path) && statSync(this.path).isDirectory();
  }
  create({ intermediates, idempotent }: Creation = {}) {
    if (!this.exists || !idempotent) mkdirSync(this.path, { recursive: intermediates === true });
  }
  delete() {
    rmSync(this.path, { recursive: true });
  }
  list() {
    return readdirSync(this.path, { withFileTypes: true }).map((entry) =>
      entry.isDirectory() ? new Directory(this, entry.name) : new File(this, entry.name),
    );
  }
}

export const Paths = {
  document: new Directory(pathToFileURL(PHONE_FOLDER).href),
  cache: new Directory(pathToFileURL(join(PHONE_FOLDER, 'cache')).href),
};

/** From expo-file-system/legacy. */
export async function moveAsync({ from, to }: { from: string; to: string }) {
  renameSync(fileURLToPath(from), fileURLToPath(to));
}
