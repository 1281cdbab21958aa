// The browser's SQLite keeps its files under random names in one folder. Each begins with a header that has the
// path SQLite uses for it. The database follows.
import { privateFolder } from '@/platform/files/privateFiles';

/** Never change this name: users' notes are in this folder. */
export const FOLDER = 'expo-sqlite';

const PATH_BYTES = 512;
const HEADER_BYTES = 4096;

async function sqlitePath(file: File): Promise<string> {
  const header = new Uint8Array(await file.slice(0, PATH_BYTES).arrayBuffer());
  return new TextDecoder().decode(header.subarray(0, header.indexOf(0)));
}

/**
 * The bytes of a database, even of a damaged one that SQLite wouldn't open; null if there is none of that
 * name.
 */
export async function findSlot(name: string): Promise<Blob | null> {
  const folder = await privateFolder(FOLDER);
  for await (const handle of folder.values()) {
    if (handle.kind !== 'file') continue;
    const file = await (handle as FileSystemFileHandle).getFile();
    if (file.size > HEADER_BYTES && (await sqlitePath(file)) === `/${name}`) {
      return file.slice(HEADER_BYTES);
    }
  }
  return null;
}
