import { existsSync } from 'node:fs';
import { mkdir, open, readdir, readFile, rename, rm } from 'node:fs/promises';
import { dirname, join, relative } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Files, WritePiece } from './types';

/** The ending of unfinished files, which are never listed. */
const UNFINISHED = '.tmp';

/** Files in a folder of this computer, for tests and scripts. */
export function nodeFiles(root: string): Files {
  const fullPath = (path: string) => join(root, path);

  async function writeWhole(path: string, produce: (write: WritePiece) => Promise<void>) {
    const unfinished = fullPath(path) + UNFINISHED;
    await mkdir(dirname(unfinished), { recursive: true });
    const file = await open(unfinished, 'w');
    try {
      await produce(async (piece) => void (await file.write(piece as string)));
      await file.sync();
      await file.close();
      await rename(unfinished, fullPath(path));
    } catch (error) {
      // The disk may be full.
      await file.close().catch(() => {});
      await rm(unfinished, { force: true });
      throw error;
    }
  }
  const readAs = async (path: string, encoding: 'utf8' | 'base64') =>
    existsSync(fullPath(path)) ? readFile(fullPath(path), encoding) : null;

  return {
    list: async (folder) => {
      if (!existsSync(fullPath(folder))) return [];
      const entries = await readdir(fullPath(folder), { withFileTypes: true });
      const names = entries.filter((entry) => entry.isFile()).map(({ name }) => name);
      return names.filter((name) => !name.endsWith(UNFINISHED));
    },
    paths: async () => {
      const entries = await readdir(root, { withFileTypes: true, recursive: true });
      const paths = entries
        .filter((entry) => entry.isFile())
        .map(({ parentPath, name }) => relative(root, join(parentPath, name)));
      return paths.filter((path) => !path.endsWith(UNFINISHED));
    },
    read: (path) => readAs(path, 'utf8'),
    write: writeWhole,
    readBase64: (path) => readAs(path, 'base64'),
    writeBase64: (path, content) =>
      writeWhole(path, (write) => write(Buffer.from(content, 'base64'))),
    addressOf: async (path) =>
      existsSync(fullPath(path)) ? pathToFileURL(fullPath(path)).href : null,
    remove: (path) => rm(fullPath(path), { force: true }),
  };
}
