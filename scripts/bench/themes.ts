import type { Page } from '@playwright/test';
import type { Settings } from '@/model/settings';
import { rowsFor } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { openNote, typeKeys } from './typing.ts';

/** The most lies and moves behind Today in this one. */
const RICHEST = 'opal';
/** With it, these have all the ways in which something moves there. */
const LIVELY = [RICHEST, 'obsidian', 'royalhotdog', 'winter', 'space', 'surfer', 'bananas'];

const wearing = (theme: string): Partial<Settings> => ({
  theme,
  gemsWon: [theme],
  crazyStyle: true,
});

const TURNS = 30;
const TURN_PX = 60;

/** Everything moves again by then after a scroll. */
const MOVES_AGAIN_MS = 1000;
const REST_MS = 10_000;
/** Three in a hundred. */
const REST_WORK_MS = 0.03 * REST_MS;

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

const TEXT = 'One line of many.\n'.repeat(60);

const typingRows = rowsFor(
  async () => {
    const { ours: served, browser, close } = await openSites();
    const rich = await openNote(browser, served, TEXT, wearing(RICHEST));
    const plain = await openNote(browser, served, TEXT);
    return { plain, rich, close };
  },
  {
    'See a typed character in the richest theme, against the plain one': ({ plain, rich }) => ({
      ours: () => typeKeys(rich),
      peer: () => typeKeys(plain),
    }),
  },
);

/** What it costs to scroll and to look on where something moves. */
const movingRows = (theme: string) =>
  rowsFor(
    async () => {
      const { ours: served, browser, close } = await openSites();
      const openReader = async (settings?: Partial<Settings>) => {
        const page = await openNote(browser, served, TEXT, settings);
        // Nobody writes when it starts anew, so everything moves.
        await page.reload();
        await page.getByText('Diary').waitFor();
        return page;
      };
      const plain = await openReader();
      const rich = await openReader(wearing(theme));
      // On some days it begins with ten seconds of a party.
      await rich.waitForTimeout(REST_MS);
      return { plain, rich, close };
    },
    {
      [`Scroll Today in the theme ${theme}, in processor time, against the plain one`]: ({
        plain,
        rich,
      }) => ({
        ours: () => costOf(rich, 'TaskDuration', turnWheel),
        peer: () => costOf(plain, 'TaskDuration', turnWheel),
      }),
      [`Times that styles are worked out to scroll Today in the theme ${theme}, against turns of the wheel`]:
        ({ rich }) => ({
          ours: async () => {
            await rich.waitForTimeout(MOVES_AGAIN_MS);
            return costOf(rich, 'RecalcStyleCount', turnWheel);
          },
          peer: () => TURNS,
          pairs: 5,
        }),
      [`Rest on Today in the theme ${theme}, in processor time, against 3 % of one`]: ({
        rich,
      }) => ({
        ours: () => costOf(rich, 'TaskDuration', (page) => page.waitForTimeout(REST_MS)),
        peer: () => REST_WORK_MS,
        pairs: 1,
      }),
    },
  );

/** What all that a theme draws and moves costs whoever wears it. */
export const themeRows = [typingRows, ...LIVELY.map(movingRows)];
