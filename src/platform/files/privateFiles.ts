// The browser's private file system (OPFS), for everything but the open database.

/** Every browser can rename these files, but TypeScript doesn't have `move` yet. */
type PrivateFile = FileSystemFileHandle & { move(name: string): Promise<void> };

/** The ending of unfinished files, which are never listed. */
const UNFINISHED = '.tmp';

const isMissing = (error: unknown) => (error as DOMException).name === 'NotFoundError';

/** Resolves to null if the file or folder is missing. */
const unlessMissing = <T>(work: Promise<T>): Promise<T | null> =>
  work.catch((error) => (isMissing(error) ? null : Promise.reject(error)));

/** The folder at a path such as "files/photos". Creates it if needed. */
export async function privateFolder(path: string): Promise<FileSystemDirectoryHandle> {
  let folder = await navigator.storage.getDirectory();
  for (const name of path.split('/')) {
    folder = await folder.getDirectoryHandle(name, { create: true });
  }
  return folder;
}

export function findFile(
  folder: FileSystemDirectoryHandle,
  name: string,
): Promise<PrivateFile | null> {
  return unlessMissing(folder.getFileHandle(name) as Promise<PrivateFile>);
}

export async function fileNames(folder: FileSystemDirectoryHandle): Promise<string[]> {
  const names: string[] = [];
  for await (const { kind, name } of folder.values()) {
    if (kind === 'file' && !name.endsWith(UNFINISHED)) names.push(name);
  }
  return names;
}

/** Writes a file. It appears, and replaces one of the same name, only when it is complete. */
export async function writeFile(
  folder: FileSystemDirectoryHandle,
  name: string,
  content: Blob,
): Promise<void> {
  const file = await folder.getFileHandle(name + UNFINISHED, { create: true });
  try {
    const writer = await file.createWritable();
    await writer.write(content);
    await writer.close();
    await (file as PrivateFile).move(name);
  } catch (error) {
    // The disk may be full.
    await removeFile(folder, name + UNFINISHED).catch(() => {});
    throw error;
  }
}

export async function removeFile(folder: FileSystemDirectoryHandle, name: string): Promise<void> {
  await unlessMissing(folder.removeEntry(name));
}
