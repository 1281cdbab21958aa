import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { BrowserContext, Page } from '@playwright/test';
import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import type { NoteData } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { openApplication, phoneOptions } from '../lib/application.ts';
import { buildSite, buildWeb } from '../lib/buildWeb.ts';
import { launchChromium, launchProfile } from '../lib/chromium.ts';
import { rowsFor } from '../lib/compare.ts';
import { ROOT } from '../lib/paths.ts';
import { type Served, serveWeb } from '../lib/serveWeb.ts';
import { manyNotes } from './storage.ts';

const PAGE = 'scripts/bench/emptyPage';
const CONFIGURATION = ['babel.config.js', 'metro.config.js', 'scripts/lib/pageHeaders.json'];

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
  const peer = await serveWeb({ folder: await buildPeer() });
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

/** The milliseconds from the beginning of the visit until the letter just typed is on screen. */
const timeOfLetter = (page: Page, letter: string) =>
  page.evaluate(
    (typed) =>
      new Promise<number>((resolve, reject) => {
        const frame = new MessageChannel();
        frame.port1.onmessage = () => {
          const field = document.activeElement as HTMLInputElement | null;
          const text = field?.value ?? field?.textContent;
          if (text?.includes(typed)) resolve(performance.now());
          else reject(new Error(`No letter was typed, but "${text}" has the focus.`));
        };
        // A message sent before a frame is drawn arrives right after it.
        requestAnimationFrame(() => frame.port2.postMessage(null));
      }),
    letter,
  );

/**
 * Where the middle of an element is, as soon as there is one. The page itself looks for it: Playwright
 * does so ever more rarely, in the end only twice a second.
 */
const whenThere = (page: Page, path: string) =>
  page.evaluate(
    (wanted) =>
      new Promise<{ x: number; y: number }>((resolve) => {
        const look = () => {
          const { singleNodeValue: found } = document.evaluate(wanted, document, null, 9);
          if (!(found instanceof Element)) return requestAnimationFrame(look);
          const { x, y, width, height } = found.getBoundingClientRect();
          resolve({ x: x + width / 2, y: y + height / 2 });
        };
        look();
      }),
    path,
  );

/** Visits a page, taps what can be typed in, and types a letter. */
export async function typeFirstLetter(
  profile: BrowserContext,
  { address }: Served,
  field: string,
  stays = 1000, // Hardly anybody leaves before the letter is saved.
) {
  const page = await profile.newPage();
  await page.goto(address, { waitUntil: 'commit' });
  const { x, y } = await whenThere(page, field);
  await page.mouse.click(x, y);
  await page.keyboard.press('x');
  const took = await timeOfLetter(page, 'x');
  await page.keyboard.press('Backspace'); // The next visit types it again.
  await page.waitForTimeout(stays);
  await page.close();
  return took;
}

/** Browsers keep what they compiled only after a few visits, and only of those that last a while. */
export const VISITS_BEFORE = 3;
export const VISIT_MS = 5000;

async function prepare() {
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
  const visitOurs = (stays?: number) =>
    typeFirstLetter(profile, ours, '//*[starts-with(text(), "Diary")]', stays);
  const visitPeer = (stays?: number) => typeFirstLetter(profile, peer, '//textarea', stays);
  for (let visit = 0; visit < VISITS_BEFORE; visit += 1) {
    await visitOurs(VISIT_MS);
    await visitPeer(VISIT_MS);
  }
  return {
    visitOurs,
    visitPeer,
    close: async () => {
      await profile.close();
      await close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

export const browserRows = rowsFor(prepare, {
  'Start until a typed letter shows, with 10,000 notes, against an empty page': ({
    visitOurs,
    visitPeer,
  }) => ({ ours: () => visitOurs(), peer: () => visitPeer() }),
});
