// The browser's own private files, for everything that is kept there beside the open database.

/** Every browser can rename its private files; the types don't know it yet. */
type PrivateFile = FileSystemFileHandle & { move(name: string): Promise<void> };

/** An unfinished file; it is never listed. */
const UNFINISHED = '.tmp';

const isMissing = (error: unknown) => (error as DOMException).name === 'NotFoundError';

/** Answers with null where the file or folder that the work needs is missing. */
const unlessMissing = <T>(work: Promise<T>): Promise<T | null> =>
  work.catch((error) => (isMissing(error) ? null : Promise.reject(error)));

/** The folder at a path such as "files/photos", which is made when it is not there. */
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

/** The file appears, in place of one of that name, only when all of it is written. */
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
    // A full disk needs the room back.
    await removeFile(folder, name + UNFINISHED).catch(() => {});
    throw error;
  }
}

export async function removeFile(folder: FileSystemDirectoryHandle, name: string): Promise<void> {
  await unlessMissing(folder.removeEntry(name));
}
