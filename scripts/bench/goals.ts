import type { Browser, Locator } from '@playwright/test';
import { makeBlock, makeListSegment } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import type { Segment } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { newPhone, openApplication } from '../lib/application.ts';
import { buildWeb } from '../lib/buildWeb.ts';
import { launchChromium } from '../lib/chromium.ts';
import { rowsFor } from '../lib/compare.ts';
import { type Served, serveWeb } from '../lib/serveWeb.ts';
import { manyNotes } from './storage.ts';
import { framesAtRest, longestTask } from './traced.ts';

/** What a line of 1.6 Mbit/s brings in seven seconds. */
const FIRST_VISIT_KB = (7 * 1600) / 8;

/** On a processor six times slower, this is a tenth of a second. */
const LONGEST_TASK_MS = 100 / 6;

const REST_MS = 12_000;
/** Nothing flies any more by then. */
const CELEBRATION_MS = 3500;
/** Five hops of 0.8 s. Without any rest, 720 frames are drawn. */
const HOPS_FRAMES = 5 * 50;

const ITEMS = Array.from({ length: 300 }, (_, index) => `Item ${index}`);
/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

const KINDS = ['checklist', 'sum', 'timeline', 'log', 'tally'] as const;
type Kind = (typeof KINDS)[number];

function longList(kind: Kind): Segment {
  if (kind === 'checklist') return makeListSegment(kind, ITEMS);
  const row = { amount: '1', count: 1, label: '9:00', time: '09:00' };
  const items = ITEMS.map((text, index) => ({ id: `row${index}`, text, ...row }));
  return { id: 'rows', type: kind, items };
}

async function openOurs() {
  await buildWeb();
  const served = await serveWeb();
  const browser = await launchChromium();
  const close = async () => {
    await browser.close();
    served.close();
  };
  return { served, browser, close };
}

/** A finger, which comes down where nothing has to be looked for any more. */
async function tapOn(item: Locator) {
  const { x, y, width, height } = (await item.boundingBox()) ?? NOWHERE;
  return () => item.page().touchscreen.tap(x + width / 2, y + height / 2);
}
const NOWHERE = { x: 0, y: 0, width: 0, height: 0 };

/** A list of 300 among 10,000 notes, and what somebody does with it. */
const prepare = (kind: Kind) => async () => {
  const { served, browser, close } = await openOurs();
  const list = { ...makeBlock('checklist', todayKey()), title: 'Everything' };
  const page = await openApplication(await newPhone(browser, { timeZone }), {
    ...served,
    notes: insertBlock(manyNotes(10_000), { ...list, segments: [longList(kind)] }),
  });
  await page.waitForTimeout(3000); // What a start does later is done by then.
  const measure = (act: () => Promise<void>) => longestTask(browser, page, act);

  const tapItem = () => tapOn(page.getByText('Item 5', { exact: true }).first());
  const leave = () => page.keyboard.press('Escape');
  const open = async () => {
    await (await tapItem())();
    await page.waitForTimeout(1000);
  };
  const close300 = async () => {
    await leave();
    await page.waitForTimeout(1000);
  };

  return {
    browser,
    page,
    close,
    open: async () => {
      const took = await measure(await tapItem());
      await close300();
      return took;
    },
    /** Measures a key in the open list, and takes back what it did. */
    press: async (key: string) => {
      await open();
      const took = await measure(() => page.keyboard.press(key));
      await page.keyboard.press('Backspace');
      await close300();
      return took;
    },
    leave: async () => {
      await open();
      return measure(leave);
    },
    tick: async () =>
      measure(await tapOn(page.getByRole('checkbox', { name: 'Item 5', exact: true }))),
    changeTabs: async () => {
      const tab = (name: string) => page.getByRole('tab', { name, exact: true });
      const took = await measure(await tapOn(tab('Pages')));
      await tab('Today').click();
      return took;
    },
  };
};

type Acts = Awaited<ReturnType<ReturnType<typeof prepare>>>;

const task = <Known = Acts>(name: string, act: (acts: Known) => Promise<number>) => ({
  [`Longest task to ${name}, in processor time, against 0.1 s on a slow phone`]: (acts: Known) => ({
    ours: () => act(acts),
    peer: () => LONGEST_TASK_MS,
    pairs: 5,
  }),
});

/**
 * What must hold on a cheap phone and a slow line, beside the most that we allow. All of it is counted,
 * or measured in processor time, so that it holds on a busy machine.
 */
export const goalRows = KINDS.map((kind) =>
  rowsFor(prepare(kind), {
    ...task(`open 300 rows of a ${kind}`, ({ open }) => open()),
    ...task(`write a letter in 300 rows of a ${kind}`, ({ press }) => press('x')),
    // In a sum, Return goes on to the amount first.
    ...(kind !== 'sum' && task(`add one to 300 rows of a ${kind}`, ({ press }) => press('Enter'))),
    ...task(`leave 300 rows of a ${kind}`, ({ leave }) => leave()),
    ...(kind === 'checklist' && {
      ...task('tick one of 300 items', ({ tick }) => tick()),
      ...task('change tabs', ({ changeTabs }) => changeTabs()),
      'Frames drawn in 12 s of rest, against those of the hops in them': ({ browser, page }) => ({
        ours: () => framesAtRest(browser, page, REST_MS),
        peer: () => HOPS_FRAMES,
        pairs: 1,
      }),
    }),
  }),
);

/** A short list, and all that flies when it is finished. */
async function openCrazy() {
  const { served, browser, close } = await openOurs();
  const segments = [makeListSegment('checklist', ['Water the plants'])];
  const page = await openApplication(await newPhone(browser, { timeZone }), {
    ...served,
    notes: insertBlock(manyNotes(1000), { ...makeBlock('checklist', todayKey()), segments }),
    settings: { onboarded: true, crazyStyle: true },
  });
  await page.waitForTimeout(3000);
  const finish = async () => {
    const box = page.getByRole('checkbox', { name: 'Water the plants' });
    const took = await longestTask(browser, page, await tapOn(box));
    await box.click();
    await page.waitForTimeout(CELEBRATION_MS);
    return took;
  };
  return { finish, close };
}

export const crazyRows = rowsFor(
  openCrazy,
  task<Awaited<ReturnType<typeof openCrazy>>>('finish a list in Crazy Style', ({ finish }) =>
    finish(),
  ),
);

export const firstVisitRows = rowsFor(openOurs, {
  'Kilobytes until the first screen, against what a slow line brings in 7 s': ({
    browser,
    served,
  }) => ({
    ours: () => firstVisit(browser, served),
    peer: () => FIRST_VISIT_KB,
    pairs: 1,
  }),
});

async function firstVisit(browser: Browser, { address }: Served): Promise<number> {
  const phone = await newPhone(browser);
  const page = await phone.newPage();
  const network = await phone.newCDPSession(page);
  let bytes = 0;
  network.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  await network.send('Network.enable');
  await page.goto(address);
  await page.getByTestId('application').waitFor();
  await phone.close();
  return bytes / 1000;
}
