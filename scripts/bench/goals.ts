import { makeBlock, makeListSegment } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import { todayKey } from '@/model/time/dayKey';
import { newPhone, openApplication } from '../../e2e/support/application.ts';
import type { Row } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { manyNotes } from './storage.ts';
import { framesAtRest, longestTask } from './traced.ts';

/** What a line of 1.6 Mbit/s brings in seven seconds. */
const FIRST_VISIT_KB = (7 * 1600) / 8;

/** On a processor six times slower, this is a tenth of a second. */
const LONGEST_TASK_MS = 100 / 6;

const REST_MS = 12_000;
/** Five hops of 0.8 s. Without any rest, 720 frames are drawn. */
const HOPS_FRAMES = 5 * 50;

const ITEMS = Array.from({ length: 300 }, (_, index) => `Item ${index}`);
/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/**
 * What must hold on a cheap phone and a slow line, beside the most that we allow. All of it is counted,
 * or measured in processor time, so that it holds on a busy machine.
 */
export async function goalRows() {
  const { ours: served, browser, close } = await openSites();

  async function firstVisit(): Promise<number> {
    const phone = await newPhone(browser);
    const page = await phone.newPage();
    const network = await phone.newCDPSession(page);
    let bytes = 0;
    network.on('Network.loadingFinished', ({ encodedDataLength }) => {
      bytes += encodedDataLength;
    });
    await network.send('Network.enable');
    await page.goto(served.address);
    await page.getByTestId('application').waitFor();
    await phone.close();
    return bytes / 1000;
  }

  const list = { ...makeBlock('checklist', todayKey()), title: 'Everything' };
  const page = await openApplication(await newPhone(browser, { timeZone }), {
    ...served,
    notes: insertBlock(manyNotes(10_000), {
      ...list,
      segments: [makeListSegment('checklist', ITEMS)],
    }),
  });
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const open = () => page.getByText('Item 5', { exact: true }).first().click();
  const leave = () => page.keyboard.press('Escape');
  const measure = (act: () => Promise<void>) => longestTask(browser, page, act);

  /** Measures a key in the open list, and takes back what it did. */
  const press = async (key: string) => {
    await open();
    await page.waitForTimeout(1000);
    const took = await measure(() => page.keyboard.press(key));
    await page.keyboard.press('Backspace');
    await leave();
    return took;
  };

  const acts: Record<string, () => Promise<number>> = {
    'write a letter in 300 items': () => press('x'),
    'add one to 300 items': () => press('Enter'),
    'tick one of 300 items': () =>
      measure(() => page.getByRole('checkbox', { name: 'Item 5', exact: true }).click()),
    'leave 300 items': async () => {
      await open();
      await page.waitForTimeout(1000);
      return measure(leave);
    },
    'change tabs': async () => {
      const took = await measure(() => tab('Pages').click());
      await tab('Today').click();
      return took;
    },
  };

  const rows: Row[] = [
    ...Object.entries(acts).map(([name, ours]) => ({
      name: `Longest task to ${name}, in processor time, against 0.1 s on a slow phone`,
      ours,
      peer: () => LONGEST_TASK_MS,
      pairs: 5,
    })),
    {
      name: 'Frames drawn in 12 s of rest, against those of the hops in them',
      ours: () => framesAtRest(browser, page, REST_MS),
      peer: () => HOPS_FRAMES,
      pairs: 1,
    },
    {
      name: 'Kilobytes until the first screen, against what a slow line brings in 7 s',
      ours: firstVisit,
      peer: () => FIRST_VISIT_KB,
      pairs: 1,
    },
  ];
  return { rows, close };
}
