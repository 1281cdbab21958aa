import type { Page } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const TODAY = '2026-03-02';
const NOW = `${TODAY}T10:20`;

/** How often the squiggle after the application's name changes its place within two hops' time. */
async function movesOf(page: Page): Promise<number> {
  const name = page.getByRole('heading', { name: 'Vellumary' });
  const moves = await name.evaluateHandle((element) => {
    const seen = { count: 0 };
    new MutationObserver((changes) => {
      seen.count += changes.length;
    }).observe(element, { subtree: true, attributeFilter: ['style'] });
    return seen;
  });
  await page.clock.runFor(5200);
  return moves.evaluate(({ count }) => count);
}

test('the drawing at the start keeps nobody from writing', async ({ open }) => {
  const page = await open({ now: NOW, settings: { openToTyping: false } });
  const cover = page.getByTestId('launch');
  await expect(cover).toHaveCount(0);

  const devTools = await page.context().newCDPSession(page);
  await devTools.send('Animation.enable');
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 0.001 });
  await page.reload();
  await page.getByRole('button', { name: 'Start typing' }).click();
  await page.keyboard.type('Buy milk');
  await expect(page.getByText('Buy milk')).toBeVisible();
  await expect(cover).toHaveCSS('opacity', '1');
});

test('squiggles hop only before somebody who looks on and wants them to', async ({ open }) => {
  const page = await open({ now: NOW });
  expect(await movesOf(page)).toBeGreaterThan(20);

  await page.getByRole('button', { name: 'Start typing' }).click();
  await page.getByRole('textbox', { name: 'Note text' }).waitFor();
  expect(await movesOf(page)).toBe(0);

  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Start typing' }).waitFor();
  expect(await movesOf(page)).toBeGreaterThan(20);

  await page.emulateMedia({ reducedMotion: 'reduce' });
  expect(await movesOf(page)).toBe(0);
});

test('tips come one at a time, and each only once', async ({ open }) => {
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
