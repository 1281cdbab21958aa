import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { command } from './command.ts';
import { ROOT, WEB_BUILD } from './paths.ts';

const SOURCES = [
  'src',
  'assets',
  'public',
  'index.ts',
  'app.json',
  'babel.config.js',
  'metro.config.js',
  'package-lock.json',
  'tsconfig.json',
];
const STAMP = join(WEB_BUILD, '.sources');

function filesBelow(path: string): string[] {
  const full = join(ROOT, path);
  if (!existsSync(full)) return [];
  const entries = readdirSync(full, { withFileTypes: true, recursive: true });
  return entries
    .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
}

/** One text for everything the browser application is made from. */
function sourcesHash(): string {
  const hash = createHash('sha256');
  for (const source of SOURCES) {
    const files = /\.\w+$/.test(source) ? [join(ROOT, source)] : filesBelow(source);
    for (const file of files) hash.update(file).update('\0').update(readFileSync(file));
  }
  return hash.digest('hex');
}

/** Builds the browser application, unless the built one is made from just these sources. */
export async function buildWeb(): Promise<void> {
  const hash = sourcesHash();
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === hash) return;
  console.log('Building Vellumary for the browser…');
  const { code, output } = await command(
    ['expo', 'export', '--platform', 'web', '--output-dir', WEB_BUILD],
    { env: { CI: '1', EXPO_NO_TELEMETRY: '1', NODE_ENV: 'production' } },
  );
  if (code !== 0) throw new Error(`The browser application could not be built.\n${output}`);
  writeFileSync(STAMP, hash);
}
