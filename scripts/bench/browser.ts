import { cpSync, existsSync, mkdirSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { newPhone, openApplication } from '../../e2e/support/application.ts';
import { buildWeb } from '../lib/buildWeb.ts';
import { launchChromium } from '../lib/chromium.ts';
import { command } from '../lib/command.ts';
import type { Row } from '../lib/compare.ts';
import { ROOT } from '../lib/paths.ts';
import { serveWeb } from '../lib/serveWeb.ts';

const PEER = join(ROOT, 'dist/peer');

/** An Expo Router page with one text input and nothing else: what the stack itself costs. */
export async function buildPeer(): Promise<string> {
  const built = join(PEER, 'web');
  if (existsSync(built)) return built;
  mkdirSync(PEER, { recursive: true });
  cpSync(join(ROOT, 'scripts/bench/emptyPage'), PEER, { recursive: true });
  if (!existsSync(join(PEER, 'node_modules'))) {
    symlinkSync(join(ROOT, 'node_modules'), join(PEER, 'node_modules'));
  }
  const { code, output } = await command(
    ['expo', 'export', '--platform', 'web', '--output-dir', built],
    { env: { CI: '1', EXPO_NO_TELEMETRY: '1' }, folder: PEER },
  );
  if (code !== 0) throw new Error(`The empty page could not be built.\n${output}`);
  return built;
}

async function timed(run: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await run();
  return performance.now() - start;
}

export async function browserRows() {
  await buildWeb();
  const ours = await serveWeb();
  const peer = await serveWeb(0, await buildPeer());
  const browser = await launchChromium();
  const phone = await newPhone(browser);
  // One visit first, so that the notes exist and the next start is an everyday one.
  await (await openApplication(phone, { ...ours, settings: { onboarded: true } })).close();
  const open = async (address: string, ready: (page: Page) => Promise<unknown>) => {
    const page = await phone.newPage();
    const took = await timed(async () => {
      await page.goto(address);
      await ready(page);
    });
    await page.close();
    return took;
  };
  const rows: Row[] = [
    {
      name: 'Start until Today can be typed in, against an empty page',
      ours: () =>
        open(ours.address, (page) => page.getByRole('button', { name: 'Start typing' }).waitFor()),
      peer: () => open(peer.address, (page) => page.getByRole('textbox').waitFor()),
    },
  ];
  const close = async () => {
    await browser.close();
    ours.close();
    peer.close();
  };
  return { rows, close };
}
