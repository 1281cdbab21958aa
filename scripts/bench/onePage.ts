import type { Page } from '@playwright/test';
import type { Block, NoteData } from '@/model/records';
import { newPhone, openApplication } from '../lib/application.ts';
import { buildWeb } from '../lib/buildWeb.ts';
import { launchChromium } from '../lib/chromium.ts';
import { rowsFor } from '../lib/compare.ts';
import { serveWeb } from '../lib/serveWeb.ts';
import { manyNotes } from './storage.ts';

const COUNT = 200;
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/** The same notes twice: on one day, and on one page. */
function dayAndPage(dayKey: string): NoteData {
  const onDay = Object.values(manyNotes(COUNT).blocks).map(
    (block): Block => ({ ...block, dayKey }),
  );
  const onPage = onDay.map((block): Block => ({ ...block, id: `p${block.id}`, pageId: 'many' }));
  const blockIds = onPage.map(({ id }) => id);
  const page = { id: 'many', title: 'Many', subtitle: '', createdAt: 1, updatedAt: 1, blockIds };
  return {
    blocks: Object.fromEntries([...onDay, ...onPage].map((block) => [block.id, block])),
    days: { [dayKey]: onDay.map(({ id }) => id) },
    pages: { many: page },
  };
}

/** Goes to an address within the application, as the browser's own buttons do. */
const goTo = (page: Page, route: string) =>
  page.evaluate((address) => {
    history.pushState(null, '', address);
    window.dispatchEvent(new PopStateEvent('popstate'));
  }, route);

/** Whether the last note is on screen. The page itself looks for it: Playwright does so ever more rarely. */
const untilLast = (page: Page, isThere: boolean) =>
  page.evaluate(
    ([title, wanted]) =>
      new Promise<void>((resolve) => {
        const isSeen = (heading: Element) =>
          heading.textContent === title && heading.checkVisibility({ visibilityProperty: true });
        const look = () => {
          if ([...document.querySelectorAll('h1, h2, h3')].some(isSeen) === wanted) resolve();
          else requestAnimationFrame(look);
        };
        look();
      }),
    [`Note ${COUNT - 1}`, isThere] as const,
  );

/** How long it takes from there until the last note is on screen. */
async function open(page: Page, route: string): Promise<number> {
  await goTo(page, '/saved');
  await untilLast(page, false);
  await page.waitForTimeout(300);
  const began = performance.now();
  await goTo(page, route);
  await untilLast(page, true);
  return performance.now() - began;
}

async function prepare() {
  await buildWeb();
  const served = await serveWeb();
  const browser = await launchChromium();
  const day = '2024-01-01';
  const page = await openApplication(await newPhone(browser, { timeZone }), {
    ...served,
    notes: dayAndPage(day),
    settings: { onboarded: true },
  });
  const close = async () => {
    await browser.close();
    served.close();
  };
  return { day, page, close };
}

export const onePageRows = rowsFor(prepare, {
  [`Open a page of ${COUNT} notes, against a day of as many`]: ({ day, page }) => ({
    ours: () => open(page, '/page/many'),
    peer: () => open(page, `/day/${day}`),
    pairs: 7,
  }),
});
