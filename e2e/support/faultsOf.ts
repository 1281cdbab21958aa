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

/** What an accessibility checker finds wrong with what is on screen. */
export const faultsOf = (page: Page): Promise<string[]> => check(page, SEEN, RULES);

/** The same for nothing but the colours of one part. */
export const faintIn = (page: Page, part: string): Promise<string[]> =>
  check(page, { ...SEEN, include: [part] }, { runOnly: ['color-contrast'] });

async function check(page: Page, where: ElementContext, how: RunOptions): Promise<string[]> {
  if (!(await page.evaluate(() => 'axe' in window))) await page.addScriptTag({ path: AXE });
  const { violations } = await page.evaluate<AxeResults>(
    `(${checkAtRest})(${JSON.stringify(where)}, ${JSON.stringify(how)})`,
  );
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`));
}

/**
 * Runs in the page. Half faded in, nothing has its colours yet: what enters in motion may arrive first.
 * What comes while the checker looks is there at once, and is looked at again if it seemed faint.
 */
async function checkAtRest(where: ElementContext, how: RunOptions): Promise<AxeResults> {
  const passing = (animations: readonly Animation[]) =>
    animations.filter(({ effect }) => {
      const ends = effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY;
      // On a screen beneath another one it waits until that has gone.
      return ends && effect instanceof KeyframeEffect && effect.target?.checkVisibility();
    });
  let hasMoved = false;
  const arriveAtOnce = ({ target }: Event) => {
    const animations = target instanceof Element ? target.getAnimations({ subtree: true }) : [];
    for (const animation of passing(animations)) {
      hasMoved = true;
      animation.finish();
    }
  };
  const beginnings = ['animationstart', 'transitionstart'];
  for (const begins of beginnings) document.addEventListener(begins, arriveAtOnce);
  const { axe } = window as unknown as { axe: typeof import('axe-core') };
  let found: AxeResults;
  do {
    await Promise.allSettled(passing(document.getAnimations()).map(({ finished }) => finished));
    hasMoved = false;
    found = await axe.run(where, how);
  } while (hasMoved && found.violations.length > 0);
  for (const begins of beginnings) document.removeEventListener(begins, arriveAtOnce);
  return found;
}
