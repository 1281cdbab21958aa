import type { Browser, Page } from '@playwright/test';
import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import type { Settings } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { newPhone, openApplication } from '../lib/application.ts';
import { rowsFor } from '../lib/compare.ts';
import type { Served } from '../lib/serveWeb.ts';
import { openSites } from './browser.ts';
import { usualTime, watchEvents } from './shownAfter.ts';
import { manyNotes } from './storage.ts';

const LONG = 'The rain had stopped, and the whole street smelled of wet dust.\n'.repeat(320);
/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

const KEYS = [...'thequickbrownfoxjumpsover'];
/** Nobody types faster. What a key sets off is done by then, except in an application that lags. */
const PAUSE_MS = 50;
/** Where something moves, a letter waits for the next frame, and that pause would be just three of them. */
const FRAME_MS = 1000 / 60;

/** Types a few words, at all moments of a frame alike, and answers with the time of the middle character. */
export async function typeKeys(page: Page): Promise<number> {
  for (const [index, key] of KEYS.entries()) {
    await page.keyboard.press(key);
    await page.waitForTimeout(PAUSE_MS + (FRAME_MS * index) / KEYS.length);
  }
  return usualTime(page);
}

/** A note of that text, opened for typing at its end, among 10,000 others. */
export async function openNote(
  browser: Browser,
  { address }: Served,
  text: string,
  settings?: Partial<Settings>,
): Promise<Page> {
  const note = { ...makeBlock('text', todayKey()), title: 'Diary' };
  const segments = [{ id: 'text', type: 'text', text }] as const;
  const phone = await newPhone(browser, { timeZone });
  // Every window is dealt the same card and the same game, or the difference between them is measured, too.
  await phone.addInitScript(() => {
    Math.random = () => 0.4;
  });
  const page = await openApplication(phone, {
    address,
    notes: insertBlock(manyNotes(10_000), { ...note, segments }),
    settings,
  });
  await page.getByRole('heading', { name: 'Diary' }).click();
  await page.getByRole('textbox', { name: 'Note text' }).focus();
  await page.keyboard.press('Control+End');
  await watchEvents(page, 'keydown');
  return page;
}

/** The text input of an application that has nothing else. */
async function openBareInput(browser: Browser, peer: Served, text: string): Promise<Page> {
  const page = await (await newPhone(browser)).newPage();
  await page.goto(peer.address);
  await page.getByRole('textbox').fill(text);
  await page.keyboard.press('Control+End');
  await watchEvents(page, 'keydown');
  return page;
}

/** The same text in a note and in a bare text input. */
const beside = (text: string) => async () => {
  const { ours: served, peer: bare, browser, close } = await openSites();
  const ours = await openNote(browser, served, text);
  return { ours, peer: await openBareInput(browser, bare, text), close };
};

const typeIn = ({ ours, peer }: { ours: Page; peer: Page }) => ({
  ours: () => typeKeys(ours),
  peer: () => typeKeys(peer),
});

export const typingRows = [
  rowsFor(beside('Now'), {
    'See a typed character in a new note, against a bare text input': typeIn,
  }),
  rowsFor(beside(LONG), {
    'See a typed character in a note of 20,000, against a bare text input': typeIn,
  }),
  rowsFor(
    async () => {
      const { ours: served, browser, close } = await openSites();
      const ours = await openNote(browser, served, 'Now');
      return { ours, peer: await openNote(browser, served, 'Now', { reduceMotion: true }), close };
    },
    { 'See a typed character below a header that hops, against a still one': typeIn },
  ),
];
