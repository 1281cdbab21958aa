import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import type { AxeResults, ElementContext, RunOptions } from 'axe-core';

const AXE = createRequire(import.meta.url).resolve('axe-core/axe.min.js');

/** Decorative elements aren't checked. */
const SEEN = { exclude: ['[aria-hidden=true]'] };

const RULES = {
  rules: {
    // Some buttons have letters as their icon, such as "1." for a numbered list.
    'label-content-name-mismatch': { enabled: false },
    // The application's bars are outside of all landmarks.
    region: { enabled: false },
  },
};

/** The accessibility faults on the screen. */
export const faultsOf = (page: Page): Promise<string[]> => check(page, SEEN, RULES);

/** The texts in one part of the screen whose contrast is too low. */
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
 * Runs in the page. Waits for all animations first, because the contrast is wrong while something fades in. Animations
 * that begin during the check are finished at once, and if there were any, a check with faults is repeated.
 */
async function checkAtRest(where: ElementContext, how: RunOptions): Promise<AxeResults> {
  const passing = (animations: readonly Animation[]) =>
    animations.filter(({ effect }) => {
      const ends = effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY;
      // An animation on a hidden screen doesn't run until that screen is visible again.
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
