// The browser's SQLite keeps its files under random names in one folder. Each begins with a header
// that holds the path SQLite knows it by, then the database follows.
const FOLDER = 'expo-sqlite';
const PATH_BYTES = 512;
const HEADER_BYTES = 4096;

async function pathOf(file: File): Promise<string> {
  const header = new Uint8Array(await file.slice(0, PATH_BYTES).arrayBuffer());
  return new TextDecoder().decode(header.subarray(0, header.indexOf(0)));
}

/**
 * The bytes of a database as they stand, or null where there is none of that name. It works on a
 * damaged one too, which SQLite itself would refuse to hand out.
 */
export async function readSlot(name: string): Promise<Uint8Array | null> {
  const root = await navigator.storage.getDirectory();
  const folder = await root.getDirectoryHandle(FOLDER, { create: true });
  for await (const handle of folder.values()) {
    if (handle.kind !== 'file') continue;
    const file = await (handle as FileSystemFileHandle).getFile();
    if (file.size > HEADER_BYTES && (await pathOf(file)) === `/${name}`) {
      return new Uint8Array(await file.slice(HEADER_BYTES).arrayBuffer());
    }
  }
  return null;
}
