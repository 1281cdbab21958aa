// Builds the browser application when its sources changed, serves it and opens it.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { buildWeb } from './lib/buildWeb.ts';
import { ROOT } from './lib/paths.ts';
import { serveWeb } from './lib/serveWeb.ts';

const PORT = 4747;

/** The command that opens an address on this machine, if it has a screen. */
function opener(): string[] | null {
  if (process.platform === 'darwin') return ['open'];
  if (process.platform === 'win32') return ['cmd', '/c', 'start'];
  return process.env.DISPLAY || process.env.WAYLAND_DISPLAY ? ['xdg-open'] : null;
}

/** Whether Vellumary is already served at an address. */
async function isRunning(address: string): Promise<boolean> {
  try {
    const page = await fetch(address, { signal: AbortSignal.timeout(2000) });
    return (await page.text()).includes('<title>Vellumary</title>');
  } catch {
    return false;
  }
}

function show(address: string): void {
  const [program, ...words] = opener() ?? [];
  if (!program) return;
  const child = spawn(program, [...words, address], { stdio: 'ignore', detached: true });
  child.on('error', () => {}); // Without such a program, the user opens the printed address.
  child.unref();
}

// Browsers store data separately for each address. So a second start opens the first one instead of another port.
const port = Number(process.env.PORT) || PORT;
const usual = `http://127.0.0.1:${port}`;
let isOpen = await isRunning(usual);
if (!isOpen) {
  await buildWeb();
  isOpen = await isRunning(usual); // Another start may have been faster.
}
if (isOpen) {
  console.log(`\n  Vellumary runs already, at ${usual}`);
  console.log('  To see what has changed since, stop it there and start it again.\n');
  show(usual);
} else {
  const { address } = await serveWeb({
    port,
    // A folder for each port, as the browser's notes belong to one address, too.
    sharing: (taken) => ({
      folder: join(ROOT, '.sharing', String(taken)),
      onMail: ({ to, code, link }) =>
        console.log(`  Sign-in code for ${to}: ${code}\n  or open ${link}`),
    }),
  });
  console.log(`\n  Vellumary is open at ${address}\n  Press Ctrl+C to stop.\n`);
  if (address !== usual) {
    console.log(`  Another program has ${usual}. Notes you wrote there show only there.\n`);
  }
  show(address);
}
