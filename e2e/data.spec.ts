import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const TODAY = '2026-03-02';
const notes = noteData([aNote('milk', { dayKey: TODAY, title: 'Buy milk' })]);
const start = { notes, now: `${TODAY}T09:00`, route: '/settings/data' };

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();
const dialog = (page: Page) => page.getByRole('alertdialog');

/** Presses a button, and returns the text of the file that it downloads. */
async function download(page: Page, row: RegExp): Promise<string> {
  const file = page.waitForEvent('download');
  await press(page, row);
  return readFile(await (await file).path(), 'utf8');
}

async function importFile(page: Page, text: string): Promise<void> {
  const choosing = page.waitForEvent('filechooser');
  await press(page, /^Import Backup/);
  const buffer = Buffer.from(text);
  await (await choosing).setFiles({ name: 'b.json', mimeType: 'application/json', buffer });
}

test('restoring a backup brings back a note that was deleted since', async ({ open }) => {
  const page = await open(start);
  await expect(page.getByText('Weekly, the last 8 kept. These stay on this device')).toBeVisible();
  await press(page, /^Restore…/);
  await expect(dialog(page)).toContainText('There are no backups in this browser.');
  await press(page, /^OK$/);

  await press(page, /^Back Up Now/);
  await expect(dialog(page)).toContainText('Saved in this browser.');
  await press(page, /^OK$/);
  await expect(page.getByText('Last backup today at 09:00 · In this browser')).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);

  await page.goto(new URL('/', page.url()).href);
  await page.getByRole('button', { name: 'Actions for Buy milk' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await expect(page.getByText('Buy milk')).toBeHidden();

  await press(page, 'Settings');
  await press(page, /^Backups & Export/);
  await press(page, /^Restore…/);
  await press(page, 'Mon 2 Mar, 09:00');
  await press(page, /^Restore$/);
  await expect(dialog(page)).toContainText('1 added. Nothing already in Vellumary was changed');
  await press(page, /^OK$/);
  await page.goto(new URL('/', page.url()).href);
  await expect(page.getByText('Buy milk')).toBeVisible();
});

test('importing a backup on another device adds its notes and settings, and no duplicates', async ({
  open,
}) => {
  const pages = [aPage('trip', { title: 'Lisbon', locked: true })];
  const all = noteData([aNote('milk', { dayKey: TODAY, title: 'Buy milk' })], pages);
  const old = await open({ ...start, notes: all, settings: { appearance: 'dark' } });
  await press(old, /^Export as Markdown/);
  await press(old, 'Cancel');
  await expect(dialog(old)).toBeHidden();
  await press(old, /^Export as Markdown/);
  expect(await download(old, /^Continue/)).toContain('## Buy milk');
  await press(old, /^Export Backup/);
  const backup = await download(old, /^Continue/);

  const phone = await open({ now: start.now, route: start.route });
  await importFile(phone, 'My diary');
  await expect(dialog(phone)).toContainText('This file isn’t valid JSON.');
  await press(phone, /^OK$/);
  await importFile(phone, backup);
  await expect(dialog(phone)).toContainText('2 added.');
  await press(phone, /^OK$/);
  await expect(dialog(phone)).toContainText('Bring back your settings too?');
  await press(phone, 'Bring Back');
  await expect(phone.getByTestId('application')).toHaveCSS('background-color', 'rgb(11, 20, 35)');

  await importFile(phone, backup);
  await expect(dialog(phone)).toContainText('0 added, 1 already here.');
});

test('a photo restored from a backup appears in its note at once', async ({ open }) => {
  const photo = { id: 'p', type: 'photo', file: 'a.jpg', width: 4, height: 3 } as const;
  const blocks = [aNote('mill', { dayKey: TODAY, title: 'The mill', segments: [photo] })];
  const page = await open({ notes: noteData(blocks), now: start.now });
  await expect(page.getByText('Photo on another device')).toBeVisible();
  await press(page, 'Settings');
  await press(page, /^Backups & Export/);
  const photos = { 'a.jpg': '/9j/' };
  await importFile(page, JSON.stringify({ app: 'ruvo', format: 4, days: {}, blocks, photos }));
  await press(page, /^OK$/);
  await expect(page.getByRole('button', { name: 'Photo', includeHidden: true })).toHaveCount(1);
});

test('Help brings the tips back, and Patch Notes lists the releases', async ({ open }) => {
  const page = await open({ ...start, route: '/settings' });
  await press(page, /^Help/);
  await press(page, /^Show tips again/);
  const toast = page.getByTestId('application').getByText('The tips are back');
  await expect(toast).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);
  await page.getByRole('link', { name: 'Settings, back' }).click();
  await press(page, /^Patch Notes/);
  await expect(page.getByRole('heading', { name: /^Before Vellumary: Ruvo/ })).toBeVisible();
  await expect(toast).toHaveCount(0);
  expect(await faultsOf(page)).toEqual([]);
});
