import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';

const notes = noteData(
  [aNote('code', { pageId: 'codes', title: 'Front door 4711' })],
  [aPage('codes', { title: 'Codes' })],
);
const settings = { onboarded: true, lockRuvo: true };

test('a locked application shows no notes and ignores keys until the user unlocks it', async ({
  open,
}) => {
  const page = await open({ notes, settings, route: '/page/codes' });
  const unlock = page.getByRole('button', { name: 'Unlock Vellumary' });
  const title = page.getByRole('textbox', { name: 'Note title' });
  await expect(page.getByText('not safe from anyone who uses this computer')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Page options' })).toHaveCount(0);
  expect(await faultsOf(page)).toEqual([]);

  await unlock.click();
  await page.getByText('Front door 4711').click();
  await page.keyboard.type('!');
  await setHidden(page, true);
  await setHidden(page, false);
  await unlock.waitFor();
  await page.keyboard.type('?');
  // On the page and on the button alike, no key takes back what was written behind the lock.
  await page.keyboard.press('Control+z');
  await unlock.press('Control+z');
  await expect(title).toHaveCount(0);
  await unlock.click();
  await expect(page.getByText('Front door 4711!', { exact: true })).toBeVisible();
});

test('text selected before the application was locked can’t be copied while it is locked', async ({
  open,
}) => {
  const page = await open({ notes, settings, route: '/page/codes' });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const unlock = page.getByRole('button', { name: 'Unlock Vellumary' });
  await unlock.click();
  await page.getByText('Front door 4711').waitFor();
  const copySelected = async () => {
    await page.keyboard.press('Control+c');
    return page.evaluate(() => navigator.clipboard.readText());
  };
  const copyPage = async () => {
    await page.getByRole('main').evaluate((screen) => {
      document.getSelection()?.selectAllChildren(screen);
    });
    return copySelected();
  };
  await expect.poll(copyPage).toBe('Codes');
  await page.evaluate(() => navigator.clipboard.writeText('My own words'));
  await setHidden(page, true);
  await setHidden(page, false);
  await unlock.waitFor();
  expect(await copySelected()).toBe('My own words');
});
