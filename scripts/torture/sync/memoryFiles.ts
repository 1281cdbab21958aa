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
    list: async () => [...files.keys()],
    read: async (path) => files.get(path) ?? null,
    write,
    readBase64: async () => null,
    writeBase64: async () => {},
    addressOf: async () => null,
    remove: async (path) => void files.delete(path),
  };
}
