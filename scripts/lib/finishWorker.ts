import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, relative, sep } from 'node:path';

/** The files that a start needs: all code, the database and the application's own font. */
const NEEDED = /^\/_expo\/|wa-sqlite|GeistMono/;

/** Writes the list of a build's files, and a hash of them, into its service worker, if it has one. */
export function finishWorker(folder: string): void {
  const worker = join(folder, 'worker.js');
  if (!existsSync(worker)) return;
  const hash = createHash('sha256');
  const files = readdirSync(folder, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
  for (const file of files) hash.update(relative(folder, file)).update(readFileSync(file));
  const named = files
    .map((file) => `/${relative(folder, file).split(sep).join('/')}`)
    .filter((address) => /^\/(_expo|assets)\//.test(address));
  const build = {
    version: hash.digest('hex').slice(0, 12),
    needed: named.filter((address) => NEEDED.test(address)),
    others: named.filter((address) => !NEEDED.test(address)),
  };
  const told = `self.BUILD = ${JSON.stringify(build)};\n`;
  writeFileSync(worker, told + readFileSync(worker, 'utf8'));
}
