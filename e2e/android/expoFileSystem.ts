// expo-file-system as far as the application uses it, over Node's own files.
import { existsSync, readdirSync, readFileSync, renameSync, rmSync } from 'node:fs';
import { basename, join } from 'node:path';

class Entry {
  readonly path: string;

  constructor(...parts: (string | Entry)[]) {
    const names = parts.map((part) => (typeof part === 'string' ? part : part.path));
    this.path = join(...names.map((name) => name.replace(/^file:\/\//, '')));
  }
  get exists() {
    return existsSync(this.path);
  }
  get name() {
    return basename(this.path);
  }
}

export class File extends Entry {
  delete() {
    rmSync(this.path);
  }
  move(to: File) {
    renameSync(this.path, to.path);
  }
  async bytes() {
    return new Uint8Array(readFileSync(this.path));
  }
}

export class Directory extends Entry {
  list() {
    return readdirSync(this.path).map((name) => new File(this, name));
  }
}
