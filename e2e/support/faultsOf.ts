import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type { AxeResults, ElementContext, RunOptions } from 'axe-core';

const AXE = createRequire(import.meta.url).resolve('axe-core/axe.min.js');

/** Everything but what is only drawn. */
const SEEN = { exclude: ['[aria-hidden=true]'] };

const RULES = {
  rules: {
    // Letters on a button, such as the "1." for a numbered list, are its drawing and not its name.
    'label-content-name-mismatch': { enabled: false },
    // Bars stand beside the content and belong to none of it.
    region: { enabled: false },
  },
};

/** Ends when everything that enters in motion has arrived. */
const arrival = (page: Page) =>
  page.evaluate(async () => {
    const moving = document.getAnimations().filter(({ effect }) => {
      return effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY;
    });
    await Promise.allSettled(moving.map(({ finished }) => finished));
  });

/** What an accessibility checker finds wrong with what is on screen. */
export const faultsOf = (page: Page): Promise<string[]> => check(page, SEEN, RULES);

/** The same for nothing but the colours of one part. */
export const faintIn = (page: Page, part: string): Promise<string[]> =>
  check(page, { ...SEEN, include: [part] }, { runOnly: ['color-contrast'] });

async function check(page: Page, where: ElementContext, how: RunOptions): Promise<string[]> {
  await arrival(page);
  if (!(await page.evaluate(() => 'axe' in window))) await page.addScriptTag({ path: AXE });
  const { violations } = await page.evaluate<AxeResults>(
    `axe.run(${JSON.stringify(where)}, ${JSON.stringify(how)})`,
  );
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}
