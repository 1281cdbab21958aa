import type { Page } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const TODAY = '2026-03-02';
const NOW = `${TODAY}T10:20`;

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

test('the user can type while the launch animation runs', async ({ open }) => {
  const page = await open({ now: NOW });
  const cover = page.getByTestId('launch');
  await expect(cover).toHaveCount(0);

  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Animation.enable');
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 0.001 });
  await page.reload();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Buy milk');
  await expect(page.getByText('Buy milk')).toBeVisible();
  await expect(cover).toHaveCSS('opacity', '1');
});

test('the squiggle in the header stops hopping while the user writes, and with reduced motion', async ({
  open,
}) => {
  const page = await open({ now: NOW });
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

test('tips appear one at a time, and never again once the user has dismissed them', async ({
  open,
}) => {
  const notes = noteData([aNote('note', { dayKey: TODAY, title: 'Bread' })]);
  const settings = { onboarded: true, smartUsed: true, tipsSeen: ['blocks'] };
  const page = await open({ now: NOW, notes, settings });
  const dismiss = page.getByRole('button', { name: 'Dismiss tip' });

  await expect(page.getByText('Swipe a note right')).toBeVisible();
  await dismiss.click();
  await expect(page.getByText('Swipe a note right')).toBeHidden();
  await expect(page.getByText('Smart Format tidies a note')).toBeVisible();
  await dismiss.click();
  await expect(dismiss).toHaveCount(0);
});
