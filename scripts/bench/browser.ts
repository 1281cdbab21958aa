import { cpSync, rmSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { newPhone, openApplication } from '../../e2e/support/application.ts';
import { buildSite, buildWeb } from '../lib/buildWeb.ts';
import { launchChromium } from '../lib/chromium.ts';
import type { Row } from '../lib/compare.ts';
import { ROOT } from '../lib/paths.ts';
import { serveWeb } from '../lib/serveWeb.ts';

const PAGE = 'scripts/bench/emptyPage';
const CONFIGURATION = ['babel.config.js', 'metro.config.js'];

/**
 * An Expo Router page with one text input and nothing else: what the stack itself costs. It is built
 * as our own application is, in a folder from where the same packages are found.
 */
async function buildPeer(): Promise<string> {
  const folder = join(ROOT, 'dist/peer');
  rmSync(folder, { recursive: true, force: true });
  cpSync(join(ROOT, PAGE), folder, { recursive: true });
  for (const file of CONFIGURATION) cpSync(join(ROOT, file), join(folder, file));
  symlinkSync(join(ROOT, 'node_modules'), join(folder, 'node_modules'), 'junction');
  const sources = [PAGE, ...CONFIGURATION, 'package-lock.json'];
  return buildSite({ name: 'peerWeb', sources, folder });
}

/** Our application and the empty one, each served, and a browser for both. */
export async function openSites() {
  await buildWeb();
  const ours = await serveWeb();
  const peer = await serveWeb(0, await buildPeer());
  const browser = await launchChromium();
  const close = async () => {
    await browser.close();
    ours.close();
    peer.close();
  };
  return { ours, peer, browser, close };
}

async function timed(run: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await run();
  return performance.now() - start;
}

export async function browserRows() {
  const { ours, peer, browser, close } = await openSites();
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
  return { rows, close };
}
