import type { Page } from '@playwright/test';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const ground = (page: Page) =>
  page.getByTestId('application').evaluate((view) => getComputedStyle(view).backgroundColor);
const back = (page: Page) => page.getByRole('link', { name: 'Settings, back' }).click();

test('a theme applies as soon as the user taps it, until the theme mix picks another', async ({
  open,
}) => {
  const page = await open({ now: '2026-10-30T09:00' });
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('button', { name: 'Theme Colours, ticks and voices Vellumary' }).click();
  expect(await faultsOf(page)).toEqual([]);
  await expect(
    page.getByRole('button', { name: 'Halloween. Here until 3 November' }),
  ).toBeVisible();

  const card = page.getByRole('button', { name: /^Purrfect/ });
  await card.scrollIntoViewIfNeeded();
  const place = await card.boundingBox();
  await card.click();
  await expect(card).toHaveAccessibleName('Purrfect, selected');
  await expect.poll(() => ground(page)).toBe('rgb(245, 241, 239)');
  expect(await card.boundingBox()).toEqual(place);

  await page.getByRole('radio', { name: /^My Mix/ }).click();
  // The screen before has a row with that name, too.
  await expect(page.getByRole('heading', { name: 'My Mix' })).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'Deep End' })).toHaveCount(1);
  await page.getByRole('checkbox', { name: 'Deep End' }).click();
  await expect(page.getByRole('checkbox', { name: 'Deep End, in the mix' })).toBeChecked();
  expect(await faultsOf(page)).toEqual([]);
  await page.getByRole('link', { name: 'Theme, back' }).click();
  await expect(page.getByRole('radio', { name: 'My Mix, 1 theme' })).toBeChecked();
  await back(page);
  await expect(
    page.getByRole('button', { name: 'Theme Theme Mix: My Mix Purrfect' }),
  ).toBeVisible();

  await expect(page).toHaveURL(/\/settings$/);
  await page.reload();
  await expect(
    page.getByRole('button', { name: 'Theme Theme Mix: My Mix Deep End' }),
  ).toBeVisible();
});

test('Today speaks in the theme’s voice, and in plain words while that can’t be loaded', async ({
  open,
}) => {
  const page = await open({ now: '2026-10-30T09:00', settings: { theme: 'cat', onboarded: true } });
  await putNoteAway(page);
  await expect(page.getByText('You may feed me')).toBeVisible();

  const words = '**/plusVoices*';
  await page.route(words, (route) => route.fulfill({ contentType: 'text/javascript', body: '' }));
  await page.reload();
  await putNoteAway(page);
  await expect(page.getByText('Morning ☀️')).toBeVisible();
  await page.unroute(words);
  await page.clock.runFor(120_000);
  await expect(page.getByText('You may feed me')).toBeVisible();
});
