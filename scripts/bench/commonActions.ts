import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Locator } from '@playwright/test';
import { makeBlock, makeListSegment } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import { todayKey } from '@/model/time/dayKey';
import { openApplication, phoneOptions } from '../lib/application.ts';
import { buildWeb } from '../lib/buildWeb.ts';
import { launchProfile } from '../lib/chromium.ts';
import { manyNotes } from '../lib/manyNotes.ts';
import { serveWeb } from '../lib/serveWeb.ts';
import { longestTask } from './longestTask.ts';

const ITEMS = Array.from({ length: 30 }, (_, index) => `Item ${index}`);
/** Today must be the same day in the browser as here. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/** How long to wait after a start, until its background work is finished. */
const SETTLED_MS = 3000;

/**
 * Opens the application in a browser, with 10,000 notes and a list on Today. Each returned function except `close` does
 * one thing as a user would, and resolves to how long it took in milliseconds.
 */
export async function openCommonActions() {
  await buildWeb();
  const served = await serveWeb();
  // Unlike a private window, a profile caches compiled code from one start to the next, as users' browsers do.
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-bench-'));
  const profile = await launchProfile(folder, phoneOptions({ timeZone }));
  const list = { ...makeBlock('checklist', todayKey()), title: 'Everything' };
  const page = await openApplication(profile, {
    ...served,
    notes: insertBlock(manyNotes(10_000), {
      ...list,
      segments: [makeListSegment('checklist', ITEMS)],
    }),
    settings: { onboarded: true },
  });
  await page.waitForTimeout(SETTLED_MS);

  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  /** Taps where the element is now: Playwright's own tap would look for it within the measurement. */
  const tapOn = async (element: Locator) => {
    const box = await element.boundingBox();
    if (!box) throw new Error('There is nothing to tap.');
    const { x, y, width, height } = box;
    return longestTask(page, () => page.touchscreen.tap(x + width / 2, y + height / 2));
  };
  const typeLetter = () => longestTask(page, () => page.keyboard.press('a'));

  return {
    start: async () => {
      await page.goto(served.address, { waitUntil: 'commit' });
      const shown = await page.waitForFunction(
        () => document.body?.textContent.includes('Everything') && performance.now(),
      );
      await page.waitForTimeout(SETTLED_MS);
      return Number(await shown.jsonValue());
    },
    type: async () => {
      const item = page.getByText('Item 5', { exact: true }).first();
      await item.click();
      await page.keyboard.press('End');
      await page.waitForTimeout(1000);
      const took = await typeLetter();
      await page.getByText('Item 5a', { exact: true }).first().waitFor();
      await page.keyboard.press('Backspace');
      await page.keyboard.press('Escape');
      await page.waitForTimeout(1000);
      return took;
    },
    tick: async () => {
      const item = page.getByRole('checkbox', { name: 'Item 3', exact: true });
      const before = await item.isChecked();
      const took = await tapOn(item);
      if ((await item.isChecked()) === before) throw new Error('The tap ticked nothing.');
      return took;
    },
    changeTab: async () => {
      const took = await tapOn(tab('Calendar'));
      await page.getByRole('region', { name: 'Your days' }).waitFor();
      await tab('Today').click();
      await page.waitForTimeout(1000);
      return took;
    },
    search: async () => {
      await page.getByRole('button', { name: 'Search' }).first().click();
      const field = page.getByRole('searchbox').or(page.getByRole('textbox', { name: /search/i }));
      await field.first().focus();
      await page.waitForTimeout(1000);
      const took = await typeLetter();
      await page.getByText('Note 9999').first().waitFor();
      await page.goBack();
      await page.waitForTimeout(1000);
      return took;
    },
    close: async () => {
      await profile.close();
      served.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
