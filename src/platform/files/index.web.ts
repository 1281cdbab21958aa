import { fileNames, findFile, privateFolder, removeFile, writeFile } from './privateFiles';
import type { Files } from './types';

/** Does something with the file of a path, in its folder. */
async function at<T>(
  path: string,
  work: (folder: FileSystemDirectoryHandle, name: string) => Promise<T>,
): Promise<T> {
  const end = path.lastIndexOf('/');
  return work(await privateFolder(`files/${path.slice(0, end)}`), path.slice(end + 1));
}

const readFile = async (path: string) => (await at(path, findFile))?.getFile() ?? null;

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
  list: async (folder) => fileNames(await privateFolder(`files/${folder}`)),
  read: async (path) => (await readFile(path))?.text() ?? null,
  write: async (path, produce) => {
    // The browser keeps the pieces outside the page's memory.
    const pieces: Blob[] = [];
    await produce(async (piece) => void pieces.push(new Blob([piece as string])));
    await at(path, (folder, name) => writeFile(folder, name, new Blob(pieces)));
  },
  readBase64: async (path) => {
    const file = await readFile(path);
    return file && toBase64(file);
  },
  writeBase64: async (path, content) => {
    const decoded = await fetch(`data:application/octet-stream;base64,${content}`);
    const bytes = await decoded.blob();
    await at(path, (folder, name) => writeFile(folder, name, bytes));
  },
  addressOf: async (path) => {
    const file = await readFile(path);
    return file && URL.createObjectURL(file);
  },
  remove: (path) => at(path, removeFile),
};
