import type { Files } from '@/platform/files/types';

/** Files in memory. They stay when a simulated device is killed. */
export function memoryFiles(): Files {
  const files = new Map<string, string>();
  const write: Files['write'] = async (path, produce) => {
    const pieces: string[] = [];
    await produce(async (piece) => void pieces.push(String(piece)));
    files.set(path, pieces.join(''));
  };
  return {
    list: async (folder) => {
      const begin = folder && `${folder}/`;
      return [...files.keys()].flatMap((path) =>
        path.startsWith(begin) ? path.slice(begin.length) : [],
      );
    },
    paths: async () => [...files.keys()],
    read: async (path) => files.get(path) ?? null,
    write,
    readBase64: async () => null,
    writeBase64: async () => {},
    addressOf: async () => null,
    remove: async (path) => void files.delete(path),
  };
}

/** Copies all files, for a backup of the whole device. */
export async function copyFiles(files: Files): Promise<Files> {
  const copy = memoryFiles();
  for (const path of await files.list('')) {
    const text = (await files.read(path)) ?? '';
    await copy.write(path, (add) => add(text));
  }
  return copy;
}
