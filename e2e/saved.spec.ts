import type { Page } from '@playwright/test';
import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const start = { now: '2026-03-20T10:20', route: '/saved' };
const saved = (id: string, fields: Parameters<typeof aNote>[1] = {}) =>
  aNote(id, {
    title: id,
    segments: [{ id: `${id}-text`, type: 'text', text: `All about ${id}` }],
    saved: true,
    ...fields,
  });

const stamp = (page: Page, name: string) => page.getByRole('img', { name, exact: true });

test('a saved note opens the day or page that it belongs to', async ({ open }) => {
  const notes = noteData(
    [
      saved('Wifi', { dayKey: '2026-03-03' }),
      saved('Cake', { dayKey: '2026-03-04' }),
      saved('Tickets', { pageId: 'trip' }),
      saved('Secret', { pageId: 'locked' }),
    ],
    [aPage('trip', { title: 'Ghent' }), aPage('locked', { locked: true })],
  );
  const page = await open({ ...start, notes });
  await expect(page.getByText('All about')).toHaveText(
    ['Cake', 'Wifi', 'Tickets'].map((name) => `All about ${name}`),
  );
  await expect(stamp(page, '4 March 2026')).toHaveText('4 MAR');
  await expect(stamp(page, 'From the page Ghent')).toHaveText('PAGE · GHENT');
  expect(await faultsOf(page)).toEqual([]);

  await page.getByText('All about Wifi').click();
  await expect(page.getByRole('heading', { name: '3 March 2026' })).toBeVisible();
  await page.goBack();
  await page.getByText('All about Tickets').click();
  await expect(page.getByRole('textbox', { name: 'Page title' })).toHaveText('Ghent');
});

test('a saved note whose day was deleted can be edited and removed in Saved', async ({ open }) => {
  const page = await open({
    ...start,
    notes: noteData([saved('Wifi', { standalone: true })]),
    desk: true,
  });
  await expect(stamp(page, '2 March 2026, day deleted')).toHaveText('2 MAR · DAY DELETED');
  await page.getByText('All about Wifi').click();
  const field = page.getByRole('textbox', { name: 'Note text' });
  await expect(field).toBeFocused();
  await field.fill('All about Wifi and more');
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('All about Wifi and more')).toBeVisible();

  await page.getByText('All about Wifi and more').click();
  await page.getByRole('button', { name: 'Formatting' }).click();
  await page.getByRole('button', { name: 'Remove from Saved' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Done' }).click();

  const letGo = async (answer: string) => {
    await page.getByRole('button', { name: 'Actions for Wifi' }).press('Enter');
    await page.getByRole('menuitem', { name: 'Remove from Saved' }).click();
    await expect(page.getByText('this is the last copy')).toBeVisible();
    await page.getByRole('button', { name: answer, exact: true }).click();
  };
  await letGo('Cancel');
  await expect(page.getByText('All about Wifi and more')).toBeVisible();
  await letGo('Delete');
  await expect(page.getByText('Nothing saved yet')).toBeVisible();
});

test('Saved only renders the notes near the screen', async ({ open }) => {
  const many = Array.from({ length: 40 }, (_, index) =>
    saved(`note-${index}`, { createdAt: index }),
  );
  const page = await open({ ...start, notes: noteData(many) });
  const last = page.getByText('All about note-0', { exact: true });
  await expect(page.getByText('All about note-39')).toBeVisible();
  await expect(last).toBeHidden();
  const list = page.getByRole('main').filter({ hasText: 'All about' });
  await expect(async () => {
    await list.evaluate((main) => {
      main.scrollTop = main.scrollHeight;
    });
    await expect(page.getByText('Keep the good bits')).toBeInViewport({ timeout: 100 });
  }).toPass();
  await expect(last).toBeVisible();

  // Notes far from the screen are removed to save memory, and rendered again when the user scrolls back.
  const first = page.getByText('All about note-39', { exact: true });
  await expect(first).not.toBeAttached();
  await list.evaluate((main) => {
    main.scrollTop = 0;
  });
  await expect(first).toBeInViewport();
});
