import { dataUrl } from './dataUrl';
import { fileNames, findFile, privateFolder, removeFile, writeFile } from './privateFiles';
import type { Files } from './types';

/** Calls `work` with the folder and the name in a path. */
async function at<T>(
  path: string,
  work: (folder: FileSystemDirectoryHandle, name: string) => Promise<T>,
): Promise<T> {
  const end = path.lastIndexOf('/');
  return work(await privateFolder(`files/${path.slice(0, end)}`), path.slice(end + 1));
}

const readFile = async (path: string) => (await at(path, findFile))?.getFile() ?? null;

// Browsers since 2025 have these functions, which are much faster than the fallbacks below.
type InBase64 = { toBase64?(): string };
const { fromBase64 }: { fromBase64?(text: string): Uint8Array<ArrayBuffer> } = Uint8Array;

async function toBase64(file: File): Promise<string> {
  const bytes: InBase64 = new Uint8Array(await file.arrayBuffer());
  if (bytes.toBase64) return bytes.toBase64();
  const url = await dataUrl(file);
  return url.slice(url.indexOf(',') + 1);
}

async function bytesOf(base64: string): Promise<Blob> {
  if (fromBase64) return new Blob([fromBase64(base64)]);
  return (await fetch(`data:application/octet-stream;base64,${base64}`)).blob();
}

export const files: Files = {
  list: async (folder) => fileNames(await privateFolder(`files/${folder}`)),
  paths: async () => {
    const paths: string[] = [];
    for await (const { kind, name } of (await privateFolder('files')).values()) {
      if (kind === 'file') continue; // All files are in folders, even those whose path has none.
      const names = await fileNames(await privateFolder(`files/${name}`));
      paths.push(...names.map((file) => `${name}/${file}`));
    }
    return paths;
  },
  read: async (path) => (await readFile(path))?.text() ?? null,
  write: async (path, produce) => {
    // As blobs, the browser keeps the pieces outside the page's memory.
    const pieces: Blob[] = [];
    await produce(async (piece) => void pieces.push(new Blob([piece as string])));
    await at(path, (folder, name) => writeFile(folder, name, new Blob(pieces)));
  },
  readBase64: async (path) => {
    const file = await readFile(path);
    return file && toBase64(file);
  },
  writeBase64: async (path, content) => {
    const bytes = await bytesOf(content);
    await at(path, (folder, name) => writeFile(folder, name, bytes));
  },
  addressOf: async (path) => {
    const file = await readFile(path);
    return file && URL.createObjectURL(file);
  },
  remove: (path) => at(path, removeFile),
};
