// Builds the browser application when its sources changed, serves it and opens it.
import { spawn } from 'node:child_process';
import { buildWeb } from './lib/buildWeb.ts';
import { serveWeb } from './lib/serveWeb.ts';

const PORT = 4747;

/** The command that opens an address on this machine, if it has a screen. */
function opener(): string[] | null {
  if (process.platform === 'darwin') return ['open'];
  if (process.platform === 'win32') return ['cmd', '/c', 'start'];
  return process.env.DISPLAY || process.env.WAYLAND_DISPLAY ? ['xdg-open'] : null;
}

await buildWeb();
const { address } = await serveWeb(Number(process.env.PORT) || PORT);
console.log(`\n  Vellumary is open at ${address}\n  Press Ctrl+C to stop.\n`);

const [program, ...words] = opener() ?? [];
if (program) {
  const child = spawn(program, [...words, address], { stdio: 'ignore', detached: true });
  child.on('error', () => {}); // Whoever has no opener reads the address.
  child.unref();
}
