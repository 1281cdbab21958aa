import type { Page } from '@playwright/test';
import { makeBlock, makeListSegment } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import { todayKey } from '@/model/time/dayKey';
import { newPhone, openApplication } from '../lib/application.ts';
import { rowsFor } from '../lib/compare.ts';
import { openSites } from './browser.ts';
import { usualTime, watchEvents } from './shownAfter.ts';
import { manyNotes } from './storage.ts';

const ITEMS = Array.from({ length: 300 }, (_, index) => `Item ${index}`);
/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

async function tick(page: Page): Promise<number> {
  await page.getByRole('checkbox', { name: 'Item 5', exact: true }).click();
  await page.waitForTimeout(200);
  return usualTime(page);
}

/** Opens the list for writing, and leaves it again by starting anew. */
async function write(page: Page): Promise<number> {
  await page.getByText('Item 5', { exact: true }).click();
  await page.waitForTimeout(200);
  const took = await usualTime(page);
  await page.reload();
  await page.getByText('Item 5', { exact: true }).waitFor();
  await watchEvents(page, 'click');
  return took;
}

/** A checklist of 300 items, among 10,000 other notes and with nothing around it. */
async function prepare() {
  const { ours: served, peer: bare, browser, close } = await openSites();
  const list = { ...makeBlock('checklist', todayKey()), title: 'Everything' };
  const segments = [makeListSegment('checklist', ITEMS)];
  const ours = await openApplication(await newPhone(browser, { timeZone }), {
    ...served,
    notes: insertBlock(manyNotes(10_000), { ...list, segments }),
  });
  const peer = await (await newPhone(browser)).newPage();
  await peer.goto(`${bare.address}/list`);
  for (const page of [ours, peer]) await watchEvents(page, 'click');

  return { ours, peer, close };
}

export const listRows = rowsFor(prepare, {
  'See a tick among 300 items, against bare boxes': ({ ours, peer }) => ({
    ours: () => tick(ours),
    peer: () => tick(peer),
  }),
  'Open 300 items for writing, against bare inputs': ({ ours, peer }) => ({
    ours: () => write(ours),
    peer: () => write(peer),
    pairs: 7,
  }),
});
