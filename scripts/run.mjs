// Runs one of the project's scripts: `node scripts/run.mjs start …` installs missing packages and runs start.ts. This
// file works with Node 20 and newer. The scripts themselves need Node 24, which runs TypeScript directly. For common
// machines it is installed with the packages.
import { spawn } from 'node:child_process';
import { existsSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';

const NEEDED = 24;

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const modules = join(root, 'node_modules');
const isWindows = process.platform === 'win32';
const version = Number.parseInt(process.versions.node, 10);

function fail(...lines) {
  console.error(lines.join('\n'));
  process.exit(1);
}

const SIGNALS = ['SIGINT', 'SIGTERM', 'SIGHUP'];

/** Runs a command, and resolves to its exit code. Calls `stop` when this process gets a signal, such as from Ctrl+C. */
function run(program, words, { stop, ...options }) {
  return new Promise((resolve, reject) => {
    const child = spawn(program, words, { cwd: root, stdio: 'inherit', ...options });
    for (const signal of SIGNALS) process.on(signal, () => stop(child, signal));
    child.on('error', reject);
    child.on('exit', (code) => {
      for (const signal of SIGNALS) process.removeAllListeners(signal);
      resolve(code ?? 1);
    });
  });
}

/** Whether node_modules has the right version of each package in the lock file. Optional packages may be missing. */
function isInstalled() {
  const installed = join(modules, '.package-lock.json');
  if (!existsSync(installed)) return false;
  const wanted = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8')).packages;
  const present = JSON.parse(readFileSync(installed, 'utf8')).packages;
  return Object.entries(wanted).every(
    ([path, { version, optional }]) =>
      path === '' || (present[path] ? present[path].version === version : optional === true),
  );
}

/** While a command installs packages, it touches this file every second. */
const lock = join(root, '.installing');

function takeLock() {
  const taken = statSync(lock, { throwIfNoEntry: false });
  if (taken && Date.now() - taken.mtimeMs < 15_000) return false;
  if (taken) rmSync(lock, { force: true });
  try {
    // `wx` fails if another command has created the file in the meantime.
    writeFileSync(lock, '', { flag: 'wx' });
    return true;
  } catch {
    return false;
  }
}

/** Installs the packages. Two installations at once would delete each other's files, so a second command waits. */
async function install() {
  if (!takeLock()) {
    console.log('Another command is installing the packages. Waiting for it.');
    while (!takeLock()) await wait(500);
  }
  const touching = setInterval(() => writeFileSync(lock, ''), 1000);
  const code = isInstalled() ? 0 : await runNpm();
  clearInterval(touching);
  rmSync(lock, { force: true });
  if (code !== 0) fail('The packages could not be installed. What npm says above tells why.');
}

function runNpm() {
  console.log('Installing what Vellumary needs. The first time takes a minute or two.');
  // Some users' settings leave out the packages for development, or those for only some machines.
  const all = ['--include=dev', '--include=optional'];
  return run('npm', ['ci', ...all, '--no-audit', '--no-fund', '--loglevel=error'], {
    shell: isWindows,
    // After other signals npm goes on installing for a while, which would disturb the next start.
    stop: (npm) => {
      npm.kill('SIGKILL');
      rmSync(lock, { force: true });
      process.exit(130);
    },
  });
}

/** The path of the Node installed with the packages, or else of this one if it is new enough. */
function findNode() {
  const [system, file] = isWindows ? ['win', 'node.exe'] : [process.platform, 'node'];
  const names = ['node', 'node-bin'].map((name) => `${name}-${system}-${process.arch}`);
  const packaged = names.map((name) => join(modules, name, 'bin', file)).find(existsSync);
  return packaged ?? (version >= NEEDED ? process.execPath : undefined);
}

if (version < 20) {
  fail(
    `Vellumary needs Node.js 20 or newer, and this is ${process.versions.node}.`,
    'You get it from https://nodejs.org.',
  );
}
const [name, ...rest] = process.argv.slice(2);
if (!isInstalled()) await install();
const node = findNode();
if (!node) {
  fail(
    `On this kind of machine Vellumary needs Node.js ${NEEDED} or newer, and this is ${process.versions.node}.`,
    'You get it from https://nodejs.org.',
  );
}
if (name) {
  const first = ['resolveSources.mjs', 'tellTrouble.ts'].flatMap((file) => [
    '--import',
    new URL(`./lib/${file}`, import.meta.url).href,
  ]);
  const script = join(root, 'scripts', `${name}.ts`);
  const path = [dirname(node), join(modules, '.bin'), process.env.PATH].join(delimiter);
  process.exitCode = await run(node, ['--no-warnings', ...first, script, ...rest], {
    env: { ...process.env, PATH: path },
    stop: (child, signal) => child.kill(signal),
  });
}
