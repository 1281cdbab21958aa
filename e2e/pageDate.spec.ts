import type { Page } from '@playwright/test';
import type { TimelineRow } from '@/model/records';
import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';
import { typeOnFocus } from './support/typing';

const NOW = '2028-02-28T09:00';
const row = (label: string, text: string): TimelineRow => ({
  id: label.replaceAll(' ', ''),
  label,
  text,
});
const dated = { showOnToday: true, liveActivity: true, remind: false };

const days = [row('Fri 3', 'Ferry'), row('Sat 4', 'Hike'), row('Last day', 'Home')];
const notes = noteData(
  [
    aNote('plan', { pageId: 'trip', segments: [{ id: 'days', type: 'timeline', items: days }] }),
    aNote('pack', { pageId: 'lake', title: 'Packing' }),
  ],
  [
    aPage('trip', {
      title: 'Norway',
      date: { start: '2028-03-03', end: '2028-03-05', ...dated },
    }),
    aPage('lake', { title: 'At the lake' }),
    aPage('empty'),
  ],
);

const sheet = (page: Page) => page.getByRole('dialog', { name: 'Page date' });
const day = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('the date and times of a page can be set by keyboard alone', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/page/lake' });
  await page.getByRole('button', { name: 'Add date' }).press('Enter');
  await expect(sheet(page)).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('tab', { name: 'One day' })).toBeFocused();
  expect(await faultsOf(page)).toEqual([]);

  await day(page, 'Tuesday 29 February').press('Enter');
  await page.getByRole('button', { name: 'Starts, Add' }).focus();
  await typeOnFocus(page, '2315');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Starts' })).toHaveValue('2315');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  const ends = page.getByRole('textbox', { name: 'Ends' });
  await expect(ends).toHaveValue('01:15');
  await page.keyboard.type('soon');
  await page.keyboard.press('Enter');
  await expect(ends).toHaveValue('01:15');
  await page.getByRole('button', { name: 'Save' }).press('Enter');

  const chip = page.getByRole('button', { name: 'Page date: Tue 29 Feb · 23:15–01:15, tomorrow' });
  await expect(chip).toBeFocused();
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Clear times' }).click();
  await page.keyboard.press('Escape');
  await expect(sheet(page)).toBeHidden();
  await expect(chip).toBeFocused();
  await chip.click();
  await expect(page.getByText('Packing')).toBeVisible(); // Behind the sheet.
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByRole('button', { name: 'Add date' })).toBeVisible();
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(chip).toBeVisible();
});

test('changing the dates of a page renames the timeline rows that are named after its days', async ({
  open,
}) => {
  const page = await open({ notes, now: NOW, route: '/page/trip' });
  await page.getByRole('button', { name: /^Page date/ }).click();
  await expect(page.getByText('Fri 3 – Sun 5 Mar')).toHaveCount(2);
  await day(page, 'Tuesday 7 March').click();
  await expect(page.getByText('Now pick the last day.')).toBeVisible();
  await day(page, 'Monday 6 March').click();
  await day(page, 'Wednesday 8 March').click();
  await page.getByRole('button', { name: 'Save' }).click();
  const rows = page.getByRole('listitem');
  await expect(rows.first()).toHaveAccessibleName('Mon 6, Ferry');
  await expect(rows.nth(1)).toHaveAccessibleName('Tue 7, Hike');
  await expect(rows.last()).toHaveAccessibleName('Last day, Home');
});

test('a page that starts from Trip asks for its dates', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/page/empty' });
  await page.getByRole('button', { name: 'Start from Trip' }).click();
  await expect(page.getByRole('tab', { name: 'Several days', selected: true })).toBeVisible();
  await page.getByRole('button', { name: 'Next month' }).click();
  await day(page, 'Wednesday 1 March').click();
  await day(page, 'Saturday 4 March').click();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('listitem', { name: 'Sat 4' })).toBeVisible();
});
