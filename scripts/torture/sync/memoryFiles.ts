import type { Files } from '@/platform/files/types';

/** Files that outlive the process of a device, and cost no time. */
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

/** The same files once more, as a backup of the whole device has them. */
export async function copyFiles(files: Files): Promise<Files> {
  const copy = memoryFiles();
  for (const path of await files.list('')) {
    const text = (await files.read(path)) ?? '';
    await copy.write(path, (add) => add(text));
  }
  return copy;
}
