import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { BrowserContext, Locator, Page } from '@playwright/test';
import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import type { NoteData } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { openApplication, phoneOptions } from '../../e2e/support/application.ts';
import { buildSite, buildWeb } from '../lib/buildWeb.ts';
import { launchChromium, launchProfile } from '../lib/chromium.ts';
import type { Row } from '../lib/compare.ts';
import { ROOT } from '../lib/paths.ts';
import { type Served, serveWeb } from '../lib/serveWeb.ts';
import { manyNotes } from './storage.ts';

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

/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/** Ten notes of today, the first one for typing, and 10,000 from before. */
function notesOfYears(): NoteData {
  const today = todayKey();
  const first = { ...makeBlock('text', today), title: 'Diary' };
  const others = Object.values(manyNotes(9).blocks).map((block) => ({ ...block, dayKey: today }));
  return [...others, first].reduce((data, block) => insertBlock(data, block, 0), manyNotes(10_000));
}

/** The milliseconds from the beginning of the visit until the next frame is on screen. */
const timeOfNextFrame = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const frame = new MessageChannel();
        frame.port1.onmessage = () => resolve(performance.now());
        // A message sent before a frame is drawn arrives right after it.
        requestAnimationFrame(() => frame.port2.postMessage(null));
      }),
  );

/** Visits a page, taps what can be typed in, and types a letter. */
async function typeFirstLetter(
  profile: BrowserContext,
  { address }: Served,
  field: (page: Page) => Locator,
) {
  const page = await profile.newPage();
  await page.goto(address, { waitUntil: 'commit' });
  await field(page).click();
  await page.keyboard.press('x');
  const took = await timeOfNextFrame(page);
  await page.close();
  return took;
}

/** How often people have been there before: browsers keep what they compiled only after a few visits. */
const VISITS_BEFORE = 3;

export async function browserRows() {
  const { ours, peer, close } = await openSites();
  // A private profile compiles everything anew at each visit, and reads its files slowly.
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-bench-'));
  const openProfile = () => launchProfile(folder, phoneOptions({ timeZone }));
  const first = await openProfile();
  const start = { ...ours, notes: notesOfYears(), settings: { onboarded: true } };
  // The notes came by way of the browser's own small store, which nobody has so full.
  await (await openApplication(first, start)).evaluate(() => localStorage.clear());
  await first.close();
  const profile = await openProfile();
  const rows: Row[] = [
    {
      name: 'Start until a typed letter shows, with 10,000 notes, against an empty page',
      ours: () => typeFirstLetter(profile, ours, (page) => page.getByText('Diary')),
      peer: () => typeFirstLetter(profile, peer, (page) => page.getByRole('textbox')),
    },
  ];
  for (let visit = 0; visit < VISITS_BEFORE; visit += 1) {
    for (const row of rows) {
      await row.ours();
      await row.peer();
    }
  }
  return {
    rows,
    close: async () => {
      await profile.close();
      await close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
