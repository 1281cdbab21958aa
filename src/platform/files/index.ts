import { Directory, File, Paths } from 'expo-file-system';
import { appendTo } from './appendTo';
import { replaceFile } from './replaceFile';
import type { Files } from './types';

/** The ending of unfinished files, which are never listed. */
const UNFINISHED = '.tmp';

const fileAt = (path: string) => new File(Paths.document, path);

async function writeWhole(path: string, produce: (file: File) => Promise<void>): Promise<void> {
  const unfinished = fileAt(path + UNFINISHED);
  unfinished.create({ intermediates: true, overwrite: true });
  try {
    await produce(unfinished);
    await replaceFile(unfinished, fileAt(path));
  } catch (error) {
    if (unfinished.exists) unfinished.delete(); // The phone may be full.
    throw error;
  }
}

export const files: Files = {
  list: async (folder) => {
    const directory = new Directory(Paths.document, folder);
    if (!directory.exists) return [];
    const found = directory.list().filter((entry) => entry instanceof File);
    return found.map(({ name }) => name).filter((name) => !name.endsWith(UNFINISHED));
  },
  paths: async () => {
    const pathsIn = (folder: Directory, begin: string): string[] =>
      folder
        .list()
        .flatMap((entry) =>
          entry instanceof File ? begin + entry.name : pathsIn(entry, `${begin}${entry.name}/`),
        );
    return pathsIn(new Directory(Paths.document), '').filter((path) => !path.endsWith(UNFINISHED));
  },
  read: async (path) => (fileAt(path).exists ? fileAt(path).text() : null),
  write: (path, produce) => writeWhole(path, (file) => produce(appendTo(file))),
  readBase64: async (path) => (fileAt(path).exists ? fileAt(path).base64() : null),
  writeBase64: (path, content) =>
    writeWhole(path, (file) => file.write(content, { encoding: 'base64' })),
  addressOf: async (path) => (fileAt(path).exists ? fileAt(path).uri : null),
  remove: async (path) => {
    if (fileAt(path).exists) fileAt(path).delete();
  },
};
