import type { Page } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';

const TODAY = '2026-03-02';
const notes = noteData([aNote('milk', { dayKey: TODAY, title: 'Buy milk' })]);
const start = { notes, now: `${TODAY}T09:00` };

const flip = (page: Page, name: string) => page.getByRole('switch', { name }).click();
const back = (page: Page) => page.getByRole('link', { name: 'Settings, back' }).click();

test('a setting works as soon as it is changed', async ({ open }) => {
  const page = await open(start);
  const time = page.getByText('01:00', { exact: true });
  await expect(time).toBeVisible();
  await page.getByRole('button', { name: 'Settings' }).click();
  expect(await faultsOf(page)).toEqual([]);

  await flip(page, 'Show Times');
  await page.getByRole('button', { name: /^Appearance/ }).click();
  await page.getByRole('menuitem', { name: 'Dark' }).click();
  await expect(page.getByTestId('application')).toHaveCSS('background-color', 'rgb(11, 20, 35)');
  await page.getByRole('button', { name: /^Smart Format.*On$/ }).click();
  await flip(page, 'Lists & Checklists');
  expect(await faultsOf(page)).toEqual([]);
  await flip(page, 'Link Cards');
  await back(page);
  await page.getByRole('button', { name: 'Privacy What stays in this browser' }).click();
  await expect(
    page.getByRole('img', { name: 'In this browser: 1. 1 note · 0 pages' }),
  ).toBeVisible();
  await expect(page.getByRole('switch', { name: 'Link Cards' })).toBeChecked();
  expect(await faultsOf(page)).toEqual([]);
  await back(page);
  await page.getByRole('button', { name: 'Done' }).click();

  await expect(time).toBeHidden();
  await page.getByRole('button', { name: 'Add block' }).first().click();
  await page.keyboard.type('Milk, eggs, bread');
  await page.keyboard.press('Escape');
  await expect(page.getByText('Milk, eggs, bread')).toBeVisible();
});

test('the setting Lock Vellumary locks the application when the user leaves it', async ({
  open,
}) => {
  const page = await open({ ...start, route: '/settings' });
  await flip(page, 'Lock Vellumary');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByRole('switch', { name: 'Lock Vellumary' })).not.toBeChecked();
  await flip(page, 'Lock Vellumary');
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByRole('button', { name: 'Hide It Too' }).click();
  await expect(page.getByRole('switch', { name: 'Hide Text Outside the App' })).toBeChecked();

  await setHidden(page, true);
  await setHidden(page, false);
  await page.getByRole('button', { name: 'Unlock Vellumary' }).click();
  await flip(page, 'Lock Vellumary');
  await setHidden(page, true);
  await setHidden(page, false);
  await expect(page.getByRole('switch', { name: 'Lock Vellumary' })).not.toBeChecked();
});

test('a repeating note can be stopped in the settings', async ({ open }) => {
  const schedule = { id: 's', title: 'Water the plants', segments: [], days: [1, 4], createdAt: 0 };
  const page = await open({ ...start, settings: { schedules: [schedule] } });
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('button', { name: /1 comes back on its days/ }).click();
  await page.getByRole('button', { name: /^Water the plants/ }).click();
  await page.getByRole('button', { name: 'Stop', exact: true }).click();
  await expect(page.getByText('No repeating notes yet')).toBeVisible();
});

test('notes keep the writing font that was chosen last, however late an earlier one loads', async ({
  open,
}) => {
  const page = await open({ ...start, route: '/settings' });
  const chosen = Promise.withResolvers<void>();
  await page.route(/Manrope/, async (route) => {
    await chosen.promise;
    await route.continue();
  });
  await page.getByRole('button', { name: /^Writing Font/ }).click();
  const system = page.getByRole('radio', { name: 'System Font' });
  await page.getByRole('radio', { name: 'Manrope' }).click();
  await system.click();
  await expect(system).toBeChecked();
  const loaded = page.waitForEvent('requestfinished', (request) => /Manrope/.test(request.url()));
  chosen.resolve();
  await loaded;
  await page.evaluate(() => document.fonts.ready);
  await expect(system).toBeChecked();
});
