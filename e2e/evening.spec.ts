import type { Page } from '@playwright/test';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const SUNDAY = '2026-03-01';
const done = aNote('done', { dayKey: '2026-02-24', segments: [aChecklist('done', ['✓ Post'])] });
const milk = aNote('milk', { dayKey: '2026-02-24', segments: [aChecklist('milk', ['Milk'])] });
const call = aNote('call', { dayKey: SUNDAY, title: 'Call Ana' });

const question = (page: Page) => page.getByRole('heading', { name: /Winding down/ });
const recap = (page: Page) => page.getByRole('note', { name: /Your week/ });

/** Opens the note for typing, and returns the position of its title after all animations. */
async function write(page: Page) {
  await page.getByText('Call Ana').click();
  const title = page.getByRole('textbox', { name: 'Note title' });
  await expect(title).toBeVisible();
  await page.clock.runFor(2000);
  return { title, place: await title.boundingBox() };
}

test('the evening card starts tomorrow’s list, and never moves a note that the user is writing', async ({
  open,
}) => {
  const settings = { windDown: true, weeklyRecap: false };
  const page = await open({ notes: noteData([call]), settings, now: `${SUNDAY}T20:58` });
  const early = await write(page);
  await page.clock.runFor(3 * 60_000);
  expect(await early.title.boundingBox()).toEqual(early.place);
  await page.keyboard.press('Escape');
  await expect(question(page)).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);

  const before = await page.getByText('Call Ana').boundingBox();
  const late = await write(page);
  await expect(question(page)).toBeHidden();
  expect(late.place?.y).toBe(before?.y);
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Start tomorrow’s list' }).click();
  await page.keyboard.type('Bread');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('heading', { name: 'Tomorrow' })).toHaveCount(1);
  await expect(page.getByText('Bread')).toBeVisible();
  await expect(question(page)).toHaveCount(0);

  // After midnight, tomorrow's list is on Today.
  await page.clock.runFor(4 * 60 * 60_000);
  await expect(page.getByRole('heading', { name: 'Monday', exact: true })).toBeVisible();
});

test('the weekly recap appears on Sunday, and stays closed after a reload', async ({ open }) => {
  const page = await open({ notes: noteData([done, milk, call]), now: `${SUNDAY}T10:00` });
  await expect(recap(page)).toHaveAccessibleName(
    'Your week. 3 notes · 1 list finished · busiest on Tuesday',
  );
  expect(await faultsOf(page)).toEqual([]);
  await page.getByRole('button', { name: 'Close the weekly recap' }).click();
  await expect(recap(page)).toHaveCount(0);
  await page.clock.runFor(600);
  await page.reload();
  await expect(page.getByText('Call Ana')).toBeVisible();
  await expect(recap(page)).toHaveCount(0);
});

test('the weekly recap doesn’t appear while the user writes', async ({ open }) => {
  const begun = aNote('begun', { dayKey: SUNDAY, segments: [{ id: 't', type: 'text', text: '' }] });
  const page = await open({ notes: noteData([done, call, begun]), now: `${SUNDAY}T10:00` });
  const { place } = await write(page);
  await page.keyboard.press('Escape');
  await expect(recap(page)).toHaveCount(0);

  await page.getByRole('button', { name: 'Add block' }).last().click();
  await page.getByRole('button', { name: 'Add Text', exact: true }).click();
  await page.getByRole('textbox', { name: 'Note text' }).fill('Third');
  expect(await page.getByText('Call Ana').boundingBox()).toEqual(place);
  await expect(recap(page)).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(recap(page)).toBeVisible();
});
