import { spawnSync } from 'node:child_process';
import {
  createReadStream,
  createWriteStream,
  existsSync,
  mkdirSync,
  readFileSync,
  renameSync,
  rmSync,
} from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, join } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { brotliDecompressSync, createBrotliDecompress } from 'node:zlib';
import { type Browser, type BrowserContext, chromium, type LaunchOptions } from '@playwright/test';
import { Trouble } from './Trouble.ts';

const require = createRequire(import.meta.url);

const INSTALLED = [
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];

/** The path of a Chromium or Chrome installed on this machine. */
function installedChromium(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const applications = [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  ];
  const candidates = INSTALLED.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...candidates, ...applications].find((path) => existsSync(path));
}

/** The folder with the compressed browser, from an npm package. */
const packed = () => join(require.resolve('@sparticuz/chromium'), '../../bin');

/**
 * Unpacks an archive beside it, unless that was done before, and resolves to the path. Several processes may call
 * this at once. So it unpacks under another name first, and then renames the result.
 */
async function unpackOnce(
  name: string,
  unpack: (path: string) => Promise<void> | void,
): Promise<string> {
  const path = join(packed(), name);
  if (existsSync(path)) return path;
  const unfinished = `${path}.${process.pid}`;
  await unpack(unfinished);
  if (existsSync(path)) rmSync(unfinished, { recursive: true });
  else renameSync(unfinished, path);
  return path;
}

const unpackChromium = () =>
  unpackOnce('chromium', (path) =>
    pipeline(
      createReadStream(join(packed(), 'chromium.br')),
      createBrotliDecompress(),
      createWriteStream(path, { mode: 0o755 }),
    ),
  );

const unpackLibraries = () =>
  unpackOnce('libraries', (path) => {
    mkdirSync(path);
    const input = brotliDecompressSync(readFileSync(join(packed(), 'al2023.tar.br')));
    spawnSync('tar', ['x', '--strip-components=1', '-C', path], { input });
  });

type Program = Pick<LaunchOptions, 'executablePath' | 'env'>;

/** The browser from the npm package. It brings libraries that a minimal Linux lacks. */
async function packagedChromium(): Promise<Program> {
  const executablePath = await unpackChromium();
  if (spawnSync(executablePath, ['--version']).status === 0) return { executablePath };
  return {
    executablePath,
    env: { ...process.env, LD_LIBRARY_PATH: await unpackLibraries() },
  };
}

/** The browser from the npm package if it has a build for this machine, or else an installed one. */
export async function findChromium(): Promise<Program> {
  if (process.platform === 'linux' && process.arch === 'x64') return packagedChromium();
  const executablePath = installedChromium();
  if (executablePath) return { executablePath };
  throw new Trouble('No browser was found. Install Chromium or Google Chrome, then try again.');
}

const ARGS = [
  '--disable-gpu',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--font-render-hinting=none',
];

/** Starts a headless Chromium. */
export async function launchChromium(...more: readonly string[]): Promise<Browser> {
  return chromium.launch({ ...(await findChromium()), args: [...ARGS, ...more] });
}

/** Starts a headless Chromium whose profile is saved in a folder, like that of a real user. */
export async function launchProfile(
  folder: string,
  options: Parameters<typeof chromium.launchPersistentContext>[1],
): Promise<BrowserContext> {
  return chromium.launchPersistentContext(folder, {
    ...options,
    ...(await findChromium()),
    args: ARGS,
  });
}
