import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const plan = {
  id: 'day',
  type: 'timeline',
  items: [
    { id: 'meet', label: '19:00', text: 'Meet' },
    { id: 'eat', label: '8.30pm', text: 'Dinner' },
    { id: 'sun', label: '21:00', text: 'Sunset' },
    { id: 'home', label: '23:30', text: 'Home' },
  ],
} as const;

const notes = noteData(
  [aNote('plan', { pageId: 'night', segments: [plan] })],
  [
    aPage('night', {
      title: 'Night out',
      date: { start: '2026-03-02', showOnToday: true, liveActivity: true, remind: false },
    }),
  ],
);

test('Running late moves the remaining rows of a timeline, and Undo moves them back', async ({
  open,
}) => {
  const page = await open({ notes, now: '2026-03-02T20:40', route: '/page/night' });
  await page.locator('[aria-label="Page options"]:not([inert] *)').click();
  await page.getByRole('button', { name: /^Running late/ }).click();
  await expect(page.getByRole('dialog', { name: 'Running late' })).toBeFocused();
  await expect(page.getByRole('button', { name: 'From, Dinner · 20:30' })).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);

  await page.getByRole('tab', { name: 'Other' }).click();
  await page.keyboard.type('45');
  for (const change of [
    'Dinner: 20:30 becomes 21:15',
    'Sunset: stays 21:00',
    'Home: 23:30 becomes 00:15',
  ]) {
    await expect(page.getByRole('listitem', { name: change })).toBeVisible();
  }
  await page.getByRole('button', { name: 'Push 45 min' }).click();
  await expect(page.getByRole('listitem', { name: /Home/ })).toHaveAccessibleName(/^00:15/);
  await expect(page.getByRole('button', { name: /Mon 2 – Tue 3 Mar/ })).toBeVisible();
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(page.getByRole('listitem', { name: /Home/ })).toHaveAccessibleName(/^23:30/);
  await expect(page.getByRole('button', { name: /Page date: Mon 2 Mar,/ })).toBeVisible();
});
