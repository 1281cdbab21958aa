import { aNote, aPage, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const TODAY = '2026-03-02';
const notes = noteData(
  [
    aNote('milk', {
      dayKey: TODAY,
      title: 'Buy milk',
      segments: [{ id: 'p', type: 'photo', file: 'milk.jpg', width: 4, height: 3 }],
    }),
  ],
  [aPage('diary', { title: 'Diary', locked: true })],
);

test('resetting asks twice, unlocks locked pages first, and leaves nothing but a backup', async ({
  open,
}) => {
  const page = await open({ notes, now: `${TODAY}T09:00`, route: '/settings' });
  // One photo belongs to a note, so the backup refers to it. The note of the other one was deleted.
  await page.evaluate(async () => {
    const root = await navigator.storage.getDirectory();
    const files = await root.getDirectoryHandle('files', { create: true });
    const photos = await files.getDirectoryHandle('photos', { create: true });
    for (const name of ['milk.jpg', 'deleted.jpg']) {
      await photos.getFileHandle(name, { create: true });
    }
  });
  const reset = page.getByRole('button', { name: 'Reset Vellumary' });
  await reset.click();
  await page.getByRole('button', { name: 'Reset', exact: true }).click();
  await page.getByRole('button', { name: 'Keep My Notes' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Buy milk')).toBeVisible();

  await page.getByRole('button', { name: 'Settings' }).click();
  await reset.click();
  await page.getByRole('button', { name: 'Reset', exact: true }).click();
  await page.getByRole('button', { name: 'Reset Vellumary' }).last().click();
  await expect(page.getByText('Reset includes your locked pages')).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  const told = page
    .getByTestId('application')
    .getByText('Fresh start. Your old notes are backed up (In this browser).');
  await expect(told).toBeVisible();
  await expect(page.getByText('Buy milk')).toBeHidden();
  const files = await page.evaluate(async () => {
    const root = await navigator.storage.getDirectory();
    const texts: string[] = [];
    for (const name of ['expo-sqlite', 'databases']) {
      const folder = await root.getDirectoryHandle(name, { create: true });
      for await (const handle of folder.values()) {
        if (handle.kind === 'file') texts.push(await (await handle.getFile()).text());
      }
    }
    return texts;
  });
  expect(files.join()).toContain('CREATE TABLE blocks');
  expect(files.join()).not.toContain('Buy milk');
  const photos = await page.evaluate(async () => {
    const root = await navigator.storage.getDirectory();
    const folder = await (await root.getDirectoryHandle('files')).getDirectoryHandle('photos');
    const names: string[] = [];
    for await (const name of folder.keys()) names.push(name);
    return names;
  });
  expect(photos).toEqual(['milk.jpg']);
});
