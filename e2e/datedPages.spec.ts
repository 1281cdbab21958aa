import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const TODAY = '2026-03-28';
const dated = { showOnToday: true, liveActivity: true, remind: false };
const plan = {
  id: 'day',
  type: 'timeline',
  items: [
    { id: 'eat', label: '09:00', text: 'Breakfast' },
    { id: 'row', label: '13:00', text: '**Boats**' },
  ],
} as const;

const notes = noteData(
  [
    aNote('plan', { pageId: 'lake', segments: [plan] }),
    aNote('safe', { pageId: 'codes', segments: [plan] }),
    aNote('call', { dayKey: TODAY, title: 'Call Ana' }),
  ],
  [
    aPage('lake', { title: 'At the lake', date: { start: TODAY, from: '09:00', ...dated } }),
    aPage('codes', { title: 'Codes', locked: true, date: { start: TODAY, ...dated } }),
    aPage('trip', { title: 'Norway', date: { start: '2026-03-30', countdown: true, ...dated } }),
  ],
);

test('Today shows its pages and countdowns, and updates them once the user has stopped writing', async ({
  open,
}) => {
  const page = await open({ notes, now: `${TODAY}T23:58` });
  const lake = page.getByRole('link', { name: /At the lake/ });
  await expect(lake).toHaveAccessibleName('Page: At the lake. Page · 09:00. Opens the page');
  await expect(page.getByRole('button', { name: 'Norway, 2 days to go' })).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);

  await page.getByText('Call Ana').click();
  const title = page.getByRole('textbox', { name: 'Note title' });
  await expect(title).toBeVisible();
  await page.clock.runFor(2000);
  const before = await title.boundingBox();
  await page.clock.runFor(5 * 60_000);
  await expect(lake).toBeVisible();
  expect(await title.boundingBox()).toEqual(before);

  // The clocks change on the new day.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Norway, Tomorrow' })).toBeVisible();
  await expect(lake).toBeHidden();
});

test('Today shows the next timeline row of a page, unless the page is locked', async ({ open }) => {
  const page = await open({ notes, now: `${TODAY}T10:00`, locale: 'en-US' });
  await expect(page.getByText('Page · 9:00 am · Next: 1:00 pm Boats')).toBeVisible();
  await expect(page.getByRole('link', { name: /Codes/ })).toHaveAccessibleName(
    'Page: Codes. Page. Opens the page',
  );
  await page.getByRole('link', { name: /At the lake/ }).press('Enter');
  await expect(page.getByText('Breakfast')).toBeVisible();
});

test('Today shows a dozen pages with notes', async ({ open }) => {
  const ids = Array.from({ length: 12 }, (_, index) => `stall${index}`);
  const stalls = ids.map((id) => aPage(id, { title: id, date: { start: TODAY, ...dated } }));
  const written = ids.map((id) => aNote(`note-${id}`, { pageId: id, segments: [plan] }));
  const page = await open({ notes: noteData(written, stalls), now: `${TODAY}T12:00` });
  await expect(page.getByRole('link', { name: /^Page: stall/ })).toHaveCount(ids.length);
});
