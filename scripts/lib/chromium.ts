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

/** A Chromium or Chrome that this machine already has. */
function installedChromium(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const applications = [
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  ];
  const candidates = INSTALLED.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [...candidates, ...applications].find((path) => existsSync(path));
}

/** The folder in which the packages bring a browser, packed. */
const packed = () => join(require.resolve('@sparticuz/chromium'), '../../bin');

/**
 * Unpacks something beside its archive, unless that was done before, and names its path. Several tests may
 * ask for it at once, and each must find it whole or not at all.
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

/** The packages' browser. Libraries of its own stand in for those that a bare Linux lacks. */
async function packagedChromium(): Promise<Program> {
  const executablePath = await unpackChromium();
  if (spawnSync(executablePath, ['--version']).status === 0) return { executablePath };
  return {
    executablePath,
    env: { ...process.env, LD_LIBRARY_PATH: await unpackLibraries() },
  };
}

/** The packages' browser where it has a build, else an installed one. */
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

/** Starts a Chromium without a window. */
export async function launchChromium(...more: readonly string[]): Promise<Browser> {
  return chromium.launch({ ...(await findChromium()), args: [...ARGS, ...more] });
}

/** Starts one whose profile stays in that folder, as people have it. */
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
