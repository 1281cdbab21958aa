import type { Page } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { CRAZY } from './support/settings';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const CRAZY_SPACE = { onboarded: true, theme: 'space', crazyStyle: true };

/** The number of endless animations that are running. */
const moving = (page: Page) =>
  page.evaluate(
    () =>
      document
        .getAnimations()
        .filter((animation) => animation.effect?.getComputedTiming().iterations === Infinity)
        .filter(({ playState }) => playState === 'running').length,
  );

/** The progress of the oldest animation, in milliseconds. */
const underWay = (page: Page) =>
  page.evaluate(() =>
    Math.max(...document.getAnimations().map(({ currentTime }) => Number(currentTime))),
  );

test('the backdrop of Today pauses while the user writes or is on another screen', async ({
  open,
}) => {
  const page = await open({ settings: CRAZY_SPACE });
  await putNoteAway(page);
  await expect.poll(() => moving(page)).toBeGreaterThan(20);
  await expect.poll(() => underWay(page)).toBeGreaterThan(2000);

  await page.getByRole('button', { name: 'Start typing' }).click();
  await expect.poll(() => page.evaluate(() => document.getAnimations().length)).toBe(0);
  await page.keyboard.type('Comet at nine');
  await page.keyboard.press('Escape');
  await expect.poll(() => moving(page)).toBeGreaterThan(20);
  // The animations continue instead of starting again.
  expect(await underWay(page)).toBeGreaterThan(2000);

  await page.getByRole('button', { name: 'Settings' }).click();
  await expect.poll(() => moving(page)).toBe(0);
});

test('the game below the notes is only animated while it is visible', async ({ open }) => {
  const dayKey = '2027-01-31';
  const notes = Array.from({ length: 30 }, (_, k) =>
    aNote(`n${k}`, { dayKey, title: `Note ${k}.` }),
  );
  const page = await open({ now: `${dayKey}T10:00`, notes: noteData(notes), settings: CRAZY });
  const game = page.getByRole('heading', { name: /VUVAZERUVUD/ });
  // The game loads when it is scrolled near, and may then move the list.
  await expect(async () => {
    await page.getByText('Note 29.').scrollIntoViewIfNeeded({ timeout: 1000 });
    await game.scrollIntoViewIfNeeded({ timeout: 1000 });
    await expect.poll(() => moving(page), { timeout: 2000 }).toBeGreaterThan(0);
  }).toPass();
  await page.getByText('Note 0.').scrollIntoViewIfNeeded();
  await expect(game).not.toBeInViewport();
  await expect.poll(() => moving(page)).toBe(0);
});

test('backdrops don’t move with Reduce Motion, or when the user has been idle for minutes', async ({
  open,
}) => {
  const calm = await open({
    settings: { ...CRAZY_SPACE, theme: 'ruby', gemsWon: ['ruby'], reduceMotion: true },
  });
  await putNoteAway(calm);
  await expect(calm.getByText('Today', { exact: true }).first()).toBeVisible();
  await expect(calm.locator('radialGradient')).not.toHaveCount(0);
  expect(await moving(calm)).toBe(0);

  const page = await open({ settings: CRAZY_SPACE, now: '2027-01-31T10:00' });
  await putNoteAway(page);
  await expect.poll(() => moving(page)).toBeGreaterThan(20);
  await page.clock.runFor('03:00');
  await expect.poll(() => moving(page)).toBe(0);
  await page.getByText('Today', { exact: true }).first().click();
  await expect.poll(() => moving(page)).toBeGreaterThan(20);
});
