import type { Files } from './types';

// The browser's own private files.

/** An unfinished file; it is never listed. */
const UNFINISHED = '.tmp';

const isMissing = (error: unknown) => (error as DOMException).name === 'NotFoundError';

/** Every browser can rename its private files; the types don't know it yet. */
type MovableFile = FileSystemFileHandle & { move(name: string): Promise<void> };

async function folderOf(names: readonly string[], create: boolean) {
  const root = await navigator.storage.getDirectory();
  let folder = await root.getDirectoryHandle('files', { create: true });
  for (const name of names) folder = await folder.getDirectoryHandle(name, { create });
  return folder;
}

/** Does something in the folder of a path; answers with null where folder or file are missing. */
async function at<T>(
  path: string,
  work: (folder: FileSystemDirectoryHandle, name: string) => Promise<T>,
): Promise<T | null> {
  const names = path.split('/');
  const name = names.pop() ?? '';
  try {
    return await work(await folderOf(names, false), name);
  } catch (error) {
    if (isMissing(error)) return null;
    throw error;
  }
}

const readFile = (path: string) =>
  at(path, async (folder, name) => (await folder.getFileHandle(name)).getFile());

async function writeWhole(
  path: string,
  produce: (write: (piece: string | Blob) => Promise<void>) => Promise<void>,
): Promise<void> {
  const names = path.split('/');
  const name = names.pop() ?? '';
  const folder = await folderOf(names, true);
  const handle = await folder.getFileHandle(name + UNFINISHED, { create: true });
  try {
    const writer = await handle.createWritable();
    await produce((piece) => writer.write(piece));
    await writer.close();
    await (handle as MovableFile).move(name);
  } catch (error) {
    await folder.removeEntry(name + UNFINISHED); // A full disk needs the room back.
    throw error;
  }
}

async function toBase64(file: File): Promise<string> {
  const url = await new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
  return url.slice(url.indexOf(',') + 1);
}

export const files: Files = {
  list: async (folder) => {
    const names = await at(`${folder}/`, async (directory) => {
      const found: string[] = [];
      for await (const entry of directory.values()) {
        if (entry.kind === 'file' && !entry.name.endsWith(UNFINISHED)) found.push(entry.name);
      }
      return found;
    });
    return names ?? [];
  },
  read: async (path) => (await readFile(path))?.text() ?? null,
  write: (path, produce) => writeWhole(path, produce),
  readBase64: async (path) => {
    const file = await readFile(path);
    return file && toBase64(file);
  },
  writeBase64: (path, content) =>
    writeWhole(path, async (write) => {
      await write(await (await fetch(`data:application/octet-stream;base64,${content}`)).blob());
    }),
  remove: async (path) => {
    await at(path, (folder, name) => folder.removeEntry(name));
  },
};
