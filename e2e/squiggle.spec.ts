import type { Page } from '@playwright/test';
import { expect, test } from './support/test';
import { touchScreen } from './support/touchScreen';
import { putNoteAway } from './support/typing';

/** How high the squiggle after the application's name hops each time, within some two hops' time. */
async function hopsOf(page: Page): Promise<number[]> {
  const name = page.getByRole('heading', { name: 'Vellumary' });
  const hops = await name.evaluateHandle((element) => {
    const heights: number[] = [];
    const { animate } = Element.prototype;
    Element.prototype.animate = function (...how) {
      const { top } = this.getBoundingClientRect();
      const animation = animate.apply(this, how);
      animation.currentTime = Number(animation.effect?.getTiming().duration) / 3;
      if (element.contains(this)) heights.push(Math.round(top - this.getBoundingClientRect().top));
      animation.cancel();
      return animation;
    };
    return { heights, animate };
  });
  await page.clock.runFor(5200);
  return hops.evaluate(({ heights, animate }) => {
    Element.prototype.animate = animate;
    return heights;
  });
}

/** Switches it on, and waits until the browser has told the application. */
async function reduceMotion(page: Page): Promise<void> {
  const switched = await page.evaluateHandle(() => {
    const query = matchMedia('(prefers-reduced-motion: reduce)');
    return {
      told: new Promise((resolve) => query.addEventListener('change', () => resolve(null))),
    };
  });
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await switched.evaluate(({ told }) => told);
}

test('the squiggle in the header stops hopping while the user writes, and with reduced motion', async ({
  open,
}) => {
  const page = await open({ now: '2026-03-02T10:20' });
  await putNoteAway(page);
  expect(new Set(await hopsOf(page))).toEqual(new Set([5]));

  await page.getByRole('button', { name: 'Start typing' }).click();
  await page.getByRole('textbox', { name: 'Note text' }).waitFor();
  expect(await hopsOf(page)).toEqual([]);

  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Start typing' }).waitFor();
  expect(new Set(await hopsOf(page))).toEqual(new Set([5]));

  await reduceMotion(page);
  expect(await hopsOf(page)).toEqual([]);
});

test('releasing a long pull flings the header’s title away, and it comes back', async ({
  open,
}) => {
  const page = await open();
  await putNoteAway(page);
  const top = async () =>
    (await page.getByRole('heading', { name: 'Vellumary' }).boundingBox())?.y ?? Number.NaN;
  const touch = await touchScreen(page);

  // The listener for pulls loads after the first screen, so the first pull may come too early.
  await expect(async () => {
    await touch('touchStart', { x: 200, y: 300 });
    for (let y = 320; y <= 640; y += 40) await touch('touchMove', { x: 200, y });
    await page.clock.runFor(5000);
    expect(await top()).toBeGreaterThan(0);
    await touch('touchEnd');
    await page.clock.runFor(450);
    expect(await top()).toBeLessThan(-100);
  }).toPass();

  await page.clock.runFor(4000);
  await expect.poll(top).toBeGreaterThan(0);
});

test('in Crazy Style the squiggle follows the selected tab, and is hidden while the user writes', async ({
  open,
}) => {
  const page = await open({ settings: { crazyStyle: true } });
  await putNoteAway(page);
  const mascot = page.getByRole('button', { name: 'Squiggle, the tab mascot' });
  /** How far it stands from the middle of a tab. */
  const awayFrom = async (tab: string) => {
    const [box, place] = await Promise.all([
      mascot.boundingBox(),
      page.getByRole('tab', { name: tab }).boundingBox(),
    ]);
    if (!box || !place) return Number.NaN;
    return Math.abs(box.x + box.width / 2 - place.x - place.width / 2);
  };
  await expect.poll(() => awayFrom('Today')).toBeLessThan(2);
  await page.getByRole('tab', { name: 'Saved' }).click();
  await expect.poll(() => awayFrom('Saved')).toBeLessThan(2);

  await page.getByRole('tab', { name: 'Today' }).click();
  await page.getByRole('button', { name: 'Start typing' }).click();
  await expect(mascot).toHaveCount(0);
});
