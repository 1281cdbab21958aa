import { readdirSync } from 'node:fs';
import { readFile, writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';

/** Other files, such as images, are compressed already. */
const COMPRESSIBLE = new Set(['.bcmap', '.css', '.js', '.json', '.svg', '.wasm']);

/** Added to the name of a compressed file. */
export const COMPRESSED = '.br';

const compress = promisify(brotliCompress);

/** Writes a compressed copy beside each file in a folder, if it is smaller. */
export async function compressFiles(folder: string): Promise<void> {
  const entries = readdirSync(folder, { withFileTypes: true, recursive: true });
  const wanted = entries.filter((entry) => entry.isFile() && COMPRESSIBLE.has(extname(entry.name)));
  await Promise.all(
    wanted.map(async ({ parentPath, name }) => {
      const file = join(parentPath, name);
      const whole = await readFile(file);
      const smaller = await compress(whole);
      if (smaller.length < whole.length) await writeFile(file + COMPRESSED, smaller);
    }),
  );
}
