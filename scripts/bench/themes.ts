import type { Page } from '@playwright/test';
import type { Settings } from '@/model/settings';
import { rowsFor } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { openNote, typeKeys } from './typing.ts';

const RICH: Partial<Settings> = { theme: 'opal', gemsWon: ['opal'], crazyStyle: true };
const TURNS = 30;
const TURN_PX = 60;

async function turnWheel(page: Page): Promise<void> {
  for (let turn = 0; turn < TURNS; turn += 1) {
    await page.mouse.wheel(0, turn < TURNS / 2 ? TURN_PX : -TURN_PX);
    await page.waitForTimeout(16);
  }
}

/** How long the page works for something, or how often it does it, by the browser's own count. */
async function costOf(
  page: Page,
  measure: 'TaskDuration' | 'RecalcStyleCount',
  act: (page: Page) => Promise<void>,
): Promise<number> {
  const device = await page.context().newCDPSession(page);
  // The processor's own time: others may be busy meanwhile.
  await device.send('Performance.enable', { timeDomain: 'threadTicks' });
  const worked = async () => {
    const { metrics } = await device.send('Performance.getMetrics');
    const value = metrics.find(({ name }) => name === measure)?.value ?? Number.NaN;
    return measure === 'TaskDuration' ? 1000 * value : value;
  };
  const before = await worked();
  await act(page);
  const took = (await worked()) - before;
  await device.detach();
  return took;
}

/** What all that a theme draws and moves costs whoever wears it. */
async function prepare() {
  const { ours: served, browser, close } = await openSites();
  const text = 'One line of many.\n'.repeat(60);
  const rich = await openNote(browser, served, text, RICH);
  const plain = await openNote(browser, served, text);
  const readers: Page[] = [];
  for (const settings of [RICH, {}]) {
    const page = await openNote(browser, served, text, settings);
    // Nobody writes when it starts anew, so everything moves.
    await page.reload();
    await page.getByText('Diary').waitFor();
    readers.push(page);
  }
  const [richReader = rich, plainReader = plain] = readers;
  return { plain, plainReader, rich, richReader, close };
}

export const themeRows = rowsFor(prepare, {
  'See a typed character in the richest theme, against the plain one': ({ plain, rich }) => ({
    ours: () => typeKeys(rich),
    peer: () => typeKeys(plain),
  }),
  'Scroll Today in the richest theme, against the plain one': ({ plainReader, richReader }) => ({
    ours: () => costOf(richReader, 'TaskDuration', turnWheel),
    peer: () => costOf(plainReader, 'TaskDuration', turnWheel),
  }),
  'Number of times that styles are worked out to scroll Today in the richest theme, against the plain one':
    ({ plainReader, richReader }) => ({
      ours: () => costOf(richReader, 'RecalcStyleCount', turnWheel),
      peer: () => costOf(plainReader, 'RecalcStyleCount', turnWheel),
    }),
});
