import { createHash } from 'node:crypto';
import {
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmSync,
  statSync,
} from 'node:fs';
import { basename, join } from 'node:path';
import { command } from './command.ts';
import { compressFiles } from './compressFiles.ts';
import { finishWorker } from './finishWorker.ts';
import { ROOT } from './paths.ts';
import { Trouble } from './Trouble.ts';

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
/** The scripts that change a finished build. They are part of its hash. */
const FINISH = ['scripts/lib/compressFiles.ts', 'scripts/lib/finishWorker.ts'];

function filesBelow(path: string): string[] {
  const full = join(ROOT, path);
  if (!existsSync(full)) return [];
  const entries = readdirSync(full, { withFileTypes: true, recursive: true });
  return entries
    .filter((entry) => entry.isFile() && !/\.test\.tsx?$/.test(entry.name))
    .map((entry) => join(entry.parentPath, entry.name))
    .sort();
}

/** A hash of all files that a build is made from. */
function hashOf(sources: readonly string[]): string {
  const hash = createHash('sha256');
  for (const source of sources) {
    const files = /\.\w+$/.test(source) ? [join(ROOT, source)] : filesBelow(source);
    for (const file of files) hash.update(file).update('\0').update(readFileSync(file));
  }
  return hash.digest('hex').slice(0, 12);
}

/** Builds are made here and then moved, so that an interrupted one is never used. */
const UNFINISHED = join(ROOT, 'dist', 'unfinished');

function removeOldBuilds(builds: string): void {
  if (!existsSync(builds)) return;
  const age = (name: string) => statSync(join(builds, name)).mtimeMs;
  const names = readdirSync(builds).sort((a, b) => age(b) - age(a));
  for (const name of names.slice(KEPT)) rmSync(join(builds, name), { recursive: true });
}

/**
 * Builds Vellumary unless there is a build of exactly these sources, and resolves to its folder. Each state of the
 * sources has its own folder, so that a build never changes one that is being served or tested.
 */
async function findOrBuild(): Promise<string> {
  const builds = join(ROOT, 'dist', 'web');
  const build = join(builds, hashOf([...SOURCES, ...FINISH]));
  if (existsSync(build)) return build;
  console.log('Building for the browser. This takes up to a minute.');
  const unfinished = join(UNFINISHED, `${basename(build)}.${process.pid}`);
  const { code, output } = await command(
    ['expo', 'export', '--platform', 'web', '--output-dir', unfinished],
    { env: { CI: '1', EXPO_NO_TELEMETRY: '1', NO_COLOR: '1', NODE_ENV: 'production' } },
  );
  if (code !== 0) {
    rmSync(unfinished, { recursive: true, force: true });
    throw new Trouble(`${output.trim()}\n\nThe build for the browser failed, as told above.`);
  }
  finishWorker(unfinished);
  await compressFiles(unfinished);
  mkdirSync(builds, { recursive: true });
  if (existsSync(build)) rmSync(unfinished, { recursive: true });
  else renameSync(unfinished, build);
  for (const folder of [builds, UNFINISHED]) removeOldBuilds(folder);
  return build;
}

/** Builds Vellumary for the browser, if it has changed since it was last built. */
export async function buildWeb(): Promise<string> {
  const build = await findOrBuild();
  process.env.VELLUMARY_WEB = build; // For the processes that test it.
  return build;
}
