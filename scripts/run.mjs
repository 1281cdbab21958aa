// Runs one of the project's scripts: `node scripts/run.mjs start …` installs what is missing and runs
// start.ts. Whatever Node the machine has gets this far; from here on it is the project's own, which
// comes with the packages and runs TypeScript as it is.
import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const modules = join(root, 'node_modules');
const ownNode = join(modules, 'node', 'bin', process.platform === 'win32' ? 'node.exe' : 'node');

if (Number.parseInt(process.versions.node, 10) < 20) {
  console.error(`Vellumary needs Node.js 20 or newer, and this is ${process.versions.node}.`);
  console.error('You get it from https://nodejs.org.');
  process.exit(1);
}

/** Every package of the lock file that this machine can use stands in node_modules, in its version. */
function isInstalled() {
  const installed = join(modules, '.package-lock.json');
  if (!existsSync(installed) || !existsSync(ownNode)) return false;
  const wanted = JSON.parse(readFileSync(join(root, 'package-lock.json'), 'utf8')).packages;
  const present = JSON.parse(readFileSync(installed, 'utf8')).packages;
  return Object.entries(wanted).every(
    ([path, { version, optional }]) =>
      path === '' || (present[path] ? present[path].version === version : optional === true),
  );
}

function install() {
  console.log('Installing what Vellumary needs. The first time takes a minute or two.');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (status !== 0) {
    console.error('The packages could not be installed. Is this machine online?');
    process.exit(1);
  }
}

const [name, ...rest] = process.argv.slice(2);
if (!isInstalled()) install();
if (name) {
  const first = ['resolveSources.mjs', 'tellTrouble.ts'].flatMap((file) => [
    '--import',
    new URL(`./lib/${file}`, import.meta.url).href,
  ]);
  const script = join(root, 'scripts', `${name}.ts`);
  const child = spawn(ownNode, ['--no-warnings', ...first, script, ...rest], {
    cwd: root,
    stdio: 'inherit',
    env: {
      ...process.env,
      PATH: [join(modules, '.bin'), process.env.PATH].join(
        process.platform === 'win32' ? ';' : ':',
      ),
    },
  });
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => child.kill(signal));
  child.on('exit', (code, signal) => process.exit(signal ? 1 : (code ?? 1)));
}
