import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { command } from './command.ts';
import { ROOT } from './paths.ts';

const BUILDS = join(ROOT, 'dist/web');
const KEPT = 5;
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

function filesBelow(path: string): string[] {
  const full = join(ROOT, path);
  if (!existsSync(full)) return [];
  const entries = readdirSync(full, { withFileTypes: true, recursive: true });
  return entries
    .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
}

/** A short name for everything the browser application is made from. */
function sourcesName(): string {
  const hash = createHash('sha256');
  for (const source of SOURCES) {
    const files = /\.\w+$/.test(source) ? [join(ROOT, source)] : filesBelow(source);
    for (const file of files) hash.update(file).update('\0').update(readFileSync(file));
  }
  return hash.digest('hex').slice(0, 12);
}

function removeOldBuilds(): void {
  const age = (name: string) => statSync(join(BUILDS, name)).mtimeMs;
  const names = readdirSync(BUILDS).sort((a, b) => age(b) - age(a));
  for (const name of names.slice(KEPT)) rmSync(join(BUILDS, name), { recursive: true });
}

/**
 * Builds the browser application, unless one made from just these sources stands already, and names
 * its folder. Each state of the sources has a folder of its own, so that a build never changes what
 * somebody else is looking at or testing.
 */
export async function buildWeb(): Promise<string> {
  const build = join(BUILDS, sourcesName());
  if (!existsSync(build)) {
    console.log('Building Vellumary for the browser…');
    const unfinished = `${build}.${process.pid}`;
    const { code, output } = await command(
      ['expo', 'export', '--platform', 'web', '--output-dir', unfinished],
      { env: { CI: '1', EXPO_NO_TELEMETRY: '1', NO_COLOR: '1', NODE_ENV: 'production' } },
    );
    if (code !== 0) {
      rmSync(unfinished, { recursive: true, force: true });
      throw new Error(`The browser application could not be built.\n${output}`);
    }
    if (existsSync(build)) rmSync(unfinished, { recursive: true });
    else renameSync(unfinished, build);
    removeOldBuilds();
  }
  process.env.VELLUMARY_WEB = build; // For the processes that test it.
  return build;
}
