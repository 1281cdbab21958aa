// The browser's SQLite keeps its files under random names in one folder. Each begins with a header
// that holds the path SQLite knows it by, then the database follows.
import { privateFolder } from '@/platform/files/privateFiles';

/** The name stays: people's notes are in there. */
export const FOLDER = 'expo-sqlite';

const PATH_BYTES = 512;
const HEADER_BYTES = 4096;

async function pathOf(file: File): Promise<string> {
  const header = new Uint8Array(await file.slice(0, PATH_BYTES).arrayBuffer());
  return new TextDecoder().decode(header.subarray(0, header.indexOf(0)));
}

/**
 * A database as it stands, or null where there is none of that name. It gives a damaged one too,
 * which SQLite itself would refuse to hand out.
 */
export async function findSlot(name: string): Promise<Blob | null> {
  const folder = await privateFolder(FOLDER);
  for await (const handle of folder.values()) {
    if (handle.kind !== 'file') continue;
    const file = await (handle as FileSystemFileHandle).getFile();
    if (file.size > HEADER_BYTES && (await pathOf(file)) === `/${name}`) {
      return file.slice(HEADER_BYTES);
    }
  }
  return null;
}
