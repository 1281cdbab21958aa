import type { Page } from '@playwright/test';
import type { Settings } from '@/model/settings';
import { rowsFor } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { openNote, typeKeys } from './typing.ts';

/** The most lies and moves behind Today in this one. */
const RICHEST = 'opal';
/** With it, these have all the ways in which something moves there. */
const LIVELY = [RICHEST, 'obsidian', 'royalhotdog', 'winter', 'space', 'surfer', 'bananas'];

/** The plain theme with the same cards and games below the notes, so that only the theme makes a difference. */
const CRAZY: Partial<Settings> = { crazyStyle: true };
const wearing = (theme: string): Partial<Settings> => ({ ...CRAZY, theme, gemsWon: [theme] });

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

type Measure = 'TaskDuration' | 'RecalcStyleCount';

/** How long the page works for something, or how often it does it, by the browser's own count. */
async function costOf(
  page: Page,
  measure: Measure,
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

/** A scroll for which everything that moves must stop. */
async function scroll(page: Page, measure: Measure = 'TaskDuration'): Promise<number> {
  // Where nobody touches anything for two minutes, nothing moves any more.
  await page.touchscreen.tap(1, 1);
  await page.waitForTimeout(MOVES_AGAIN_MS);
  return costOf(page, measure, turnWheel);
}

const RICH = wearing(RICHEST);

const TEXT = 'One line of many.\n'.repeat(60);

/** One window can cost a tenth more than its twin for as long as it stands, so each side has a few. */
const WINDOWS = 3;

/** Opens them, and answers with the next one each time. */
async function openSeveral(open: () => Promise<Page>): Promise<() => Page> {
  const pages: Page[] = [];
  for (let window = 0; window < WINDOWS; window += 1) pages.push(await open());
  let last = -1;
  return () => {
    last = (last + 1) % pages.length;
    return pages[last] as Page;
  };
}

const typingRows = rowsFor(
  async () => {
    const { ours: served, browser, close } = await openSites();
    const open = (settings?: Partial<Settings>) =>
      openSeveral(() => openNote(browser, served, TEXT, settings));
    return { bare: await open(), plain: await open(CRAZY), rich: await open(RICH), close };
  },
  {
    'See a typed character in the richest theme, against the plain one': ({ plain, rich }) => ({
      ours: () => typeKeys(rich()),
      peer: () => typeKeys(plain()),
    }),
    'See a typed character above the cards of Crazy Style, against none': ({ bare, plain }) => ({
      ours: () => typeKeys(plain()),
      peer: () => typeKeys(bare()),
    }),
  },
);

/** Today with these settings and with those, where nobody writes and everything moves. */
async function openReaders(of: { ours: Partial<Settings>; peer?: Partial<Settings> }) {
  const { ours: served, browser, close } = await openSites();
  const open = (settings?: Partial<Settings>) =>
    openSeveral(async () => {
      const page = await openNote(browser, served, TEXT, settings);
      await page.reload();
      await page.getByRole('heading', { name: 'Diary' }).waitFor();
      return page;
    });
  const [peer, ours] = [await open(of.peer), await open(of.ours)];
  // On some days it begins with ten seconds of a party.
  await ours().waitForTimeout(REST_MS);
  return { ours, peer, close };
}

type Readers = Awaited<ReturnType<typeof openReaders>>;

const scrollBoth = ({ ours, peer }: Readers) => ({
  ours: () => scroll(ours()),
  peer: () => scroll(peer()),
});

const cardRows = rowsFor(() => openReaders({ ours: CRAZY }), {
  'Scroll Today above the cards of Crazy Style, in processor time, against none': scrollBoth,
});

/** What it costs to scroll and to look on where something moves. */
const movingRows = (theme: string) =>
  rowsFor(() => openReaders({ ours: wearing(theme), peer: CRAZY }), {
    [`Scroll Today in the theme ${theme}, in processor time, against the plain one`]: scrollBoth,
    [`Times that styles are worked out to scroll Today in the theme ${theme}, against turns of the wheel`]:
      ({ ours }) => ({
        ours: () => scroll(ours(), 'RecalcStyleCount'),
        peer: () => TURNS,
        pairs: 5,
      }),
    [`Rest on Today in the theme ${theme}, in processor time, against 3 % of one`]: ({ ours }) => ({
      ours: () => costOf(ours(), 'TaskDuration', (page) => page.waitForTimeout(REST_MS)),
      peer: () => REST_WORK_MS,
      pairs: 1,
    }),
  });

/** What all that a theme draws and moves costs whoever wears it, and what lies below the notes. */
export const themeRows = [typingRows, cardRows, ...LIVELY.map(movingRows)];
