import type { Page } from '@playwright/test';
import { aPage, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const notes = noteData([], [aPage('trip', { title: 'Trip', color: 'teal' })]);

/** How often the Tab key is pressed until something has the focus. */
async function tabsTo(page: Page, label: string): Promise<number> {
  for (let tabs = 1; tabs < 100; tabs += 1) {
    await page.keyboard.press('Tab');
    if (await page.locator(`[aria-label="${label}"]:focus`).count()) return tabs;
  }
  return Number.POSITIVE_INFINITY;
}

const focused = (page: Page, name: string) =>
  expect(page.locator('*:focus')).toHaveAccessibleName(name);

test('the colours are one tab stop, and the arrow keys move between them', async ({ open }) => {
  const page = await open({ notes, desk: true, route: '/page-options?id=trip' });
  await page.getByRole('radio', { name: 'Teal' }).waitFor();
  expect(await tabsTo(page, 'Add a tag')).toBeLessThan(10);

  await page.getByRole('radio', { name: 'Teal' }).focus();
  for (const key of ['Home', 'ArrowRight', 'Space', 'End', 'Tab', 'Shift+Tab']) {
    await page.keyboard.press(key);
  }
  await focused(page, 'Blue');
  await expect(page.getByRole('radio', { name: 'Blue' })).toBeChecked();
  await page.keyboard.press('ArrowDown');
  await expect(page.locator('*:focus')).not.toHaveAccessibleName(/^(None|Blue|Red)$/);
  await page.keyboard.press('ArrowUp');
  await focused(page, 'Blue');
});

test('the options of a setting are one tab stop, which leads to the chosen one', async ({
  open,
}) => {
  const page = await open({ desk: true, route: '/settings/font', settings: { font: 'system' } });
  await page.getByRole('radiogroup', { name: 'Writing Font' }).waitFor();
  expect(await tabsTo(page, 'System Font')).toBeLessThan(10);
  await page.keyboard.press('ArrowDown');
  await focused(page, 'Atkinson Hyperlegible');
  await page.keyboard.press('Tab');
  await expect(page.locator('[role=radio]:focus')).toHaveCount(0);
});

test('the days of a date picker are one tab stop, and the arrow keys lead on into the next month', async ({
  open,
}) => {
  const page = await open({
    notes,
    now: '2028-02-10T09:00',
    desk: true,
    route: '/page-date?id=trip',
  });
  await page.getByRole('button', { name: 'Next month' }).focus();
  await page.keyboard.press('Tab');
  await focused(page, 'Thursday 10 February, today');
  for (const [key, day] of [
    ['End', 'Tuesday 29 February'],
    ['ArrowDown', 'Tuesday 7 March'],
    ['ArrowUp', 'Tuesday 29 February'],
    ['ArrowRight', 'Wednesday 1 March'],
    ['ArrowLeft', 'Tuesday 29 February'],
  ] as const) {
    await page.keyboard.press(key);
    await focused(page, day);
  }
  await page.keyboard.press('Tab');
  await expect(page.locator('*:focus')).not.toHaveAccessibleName(/February/);
});
