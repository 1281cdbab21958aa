import type { Page } from '@playwright/test';
import { addDays } from '@/model/time/dayKey';
import { aChecklist, aNote, aPage, aPageDate, aShare, aText, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';

const TODAY = '2028-03-01';
const start = { now: `${TODAY}T10:20`, route: '/calendar' };

const notes = noteData(
  [
    aNote('errands', {
      dayKey: '2028-02-29',
      title: 'Errands',
      segments: [aChecklist('e', ['Parcel', 'Stamps', '✓ Bread'])],
    }),
    aNote('diary', { dayKey: '2028-02-28', title: 'Diary', segments: [aText('d', 'It rained')] }),
    aNote('list', { dayKey: '2028-02-27', segments: [aChecklist('l', ['✓ Tea'])] }),
    aNote('recipe', { dayKey: '2028-02-27', title: 'Plum cake', saved: true }),
    aNote('wifi', { dayKey: '2028-02-27', title: 'Wifi', pinned: true }),
  ],
  [
    aPage('trip', {
      title: 'Ghent',
      locked: true,
      date: aPageDate(TODAY, { end: '2028-03-02' }),
    }),
  ],
);

/** The button of a day, which also says its weekday. */
const day = (page: Page, label: string) =>
  page.getByRole('button', { name: new RegExp(`^[A-Z]\\w+day,? ${label}$`) });
const history = (page: Page) => page.getByRole('region', { name: 'Your days' });

test('the days in the calendar say what they contain, and the arrow keys move between them', async ({
  open,
}) => {
  const page = await open({ ...start, notes, desk: true });
  await day(page, '1 March 2028, today, has a page').focus();
  await page.keyboard.press('ArrowLeft');
  await expect(day(page, '29 February 2028, has notes, still open')).toBeFocused();
  await page.keyboard.press('ArrowLeft');
  await expect(day(page, '28 February 2028, has notes')).toBeFocused();
  await page.keyboard.press('ArrowLeft');
  await expect(day(page, '27 February 2028, has notes, all done')).toBeFocused();
  await page.keyboard.press('ArrowDown');
  await expect(day(page, '5 March 2028')).toBeFocused();
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: '27 February 2028' })).toBeVisible();
});

for (const [locale, first] of [
  ['en-US', 'Sunday'],
  ['en-EG', 'Saturday'],
] as const) {
  test(`weeks in the calendar begin on ${first} for ${locale}`, async ({ open }) => {
    const page = await open({ ...start, locale });
    const grid = page.getByRole('grid');
    const weekdays = await grid.locator('xpath=../preceding-sibling::*[1]').innerText();
    expect(weekdays.split('\n')[0]).toBe(first.slice(0, 3));
    // The 1st of March 2028 was a Wednesday.
    const place = { Sunday: 3, Saturday: 4 }[first];
    await expect(grid.getByRole('cell').nth(place)).toHaveText('1');
    await expect(grid.getByRole('cell').nth(place - 1)).toHaveText('');
  });
}

test('an open calendar shows the new day after midnight', async ({ open }) => {
  const page = await open({ ...start, notes, now: '2028-02-29T23:58' });
  await expect(day(page, '29 February 2028, today, has notes')).toBeVisible();
  await expect(history(page).getByText('Today · 29 February')).toBeVisible();
  await expect(page.getByRole('region', { name: 'Still open' })).toBeHidden();
  await page.clock.runFor('03:00');
  await expect(day(page, '29 February 2028, has notes, still open')).toBeVisible();
  await expect(history(page).getByText('29 February 2028')).toBeVisible();
  await expect(page.getByRole('region', { name: 'Still open' })).toBeVisible();
  await page.getByRole('button', { name: 'Next month' }).click();
  await expect(day(page, '1 March 2028, today, has a page')).toBeVisible();
});

test('the calendar shows the current month whenever the user returns to it', async ({ open }) => {
  const page = await open({ notes, now: '2028-02-29T23:58' });
  await page.clock.runFor('03:00');
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(day(page, '1 March 2028, today, has a page')).toBeVisible();

  // The calendar was last seen in March. Open its tab again in April, and return to the window in May.
  await page.getByRole('tab', { name: 'Today' }).click();
  await page.clock.setSystemTime(momentIn('2028-04-02T09:00'));
  await page.clock.runFor('01:01');
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(day(page, '2 April 2028, today')).toBeVisible();
  await setHidden(page, true);
  await page.clock.setSystemTime(momentIn('2028-05-02T09:00'));
  await setHidden(page, false);
  await expect(day(page, '2 May 2028, today')).toBeVisible();
});

test('the first note of the day is in the calendar at once, without an animation', async ({
  open,
}) => {
  const page = await open({ notes, now: '2028-03-04T10:20' });
  const drawn = page.getByRole('region', { name: 'Your days', includeHidden: true });
  await expect(drawn).toBeAttached();
  await page.getByRole('button', { name: 'Add block' }).first().click();
  await page.getByRole('button', { name: 'Add Text', exact: true }).click();
  await page.getByRole('textbox', { name: 'Note text' }).fill('Sunny');
  await page.keyboard.press('Escape');

  const moved = await page.evaluateHandle(() => {
    const rows: (string | null)[] = [];
    const { animate } = Element.prototype;
    Element.prototype.animate = function (...how) {
      if (this.matches('[aria-label="Your days"] *')) rows.push(this.textContent);
      return animate.apply(this, how);
    };
    return rows;
  });
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(history(page).getByText('Today · 4 March')).toBeVisible();
  expect(await moved.jsonValue()).toEqual([]);
});

test('the user ticks off open items of past days, or adds them to Today', async ({ open }) => {
  const page = await open({ ...start, notes });
  const card = page.getByRole('region', { name: 'Still open' });
  await expect(card.getByRole('heading')).toHaveText('STILL OPEN · 2');

  // Another tap while the tick still shows must not take it away again.
  await card.getByRole('checkbox', { name: 'Tick off Parcel' }).dblclick();
  await page.clock.runFor(1000);
  await expect(card.getByRole('heading')).toHaveText('STILL OPEN · 1');
  await card.getByRole('button', { name: 'Add Stamps to Today' }).click();
  await expect(card).toBeHidden();

  await page.getByRole('tab', { name: 'Today' }).click();
  await expect(page.getByRole('checkbox', { name: 'Stamps' })).not.toBeChecked();
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await history(page)
    .getByRole('link', { name: /29 February 2028/ })
    .press('Enter');
  await expect(page.getByRole('checkbox', { name: 'Parcel' })).toBeChecked();
});

test('adding all open items to Today can be undone', async ({ open }) => {
  const page = await open({ ...start, notes });
  const card = page.getByRole('region', { name: 'Still open' });
  await card.getByRole('button', { name: 'Add all 2 to Today' }).click();
  await expect(card).toBeHidden();
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(card.getByRole('heading')).toHaveText('STILL OPEN · 2');
  await page.getByRole('tab', { name: 'Today' }).click();
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'Stamps' })).toHaveCount(0);
});

test('items of a shared list that are added to Today are copies only for the user, which a toast says', async ({
  open,
}) => {
  const list = { dayKey: '2028-02-29', segments: [aChecklist('l', ['Milk', 'Tea'])] };
  const shared = noteData([aNote('list', { ...list, shared: aShare({ with: ['Bo'] }) })]);
  const page = await open({ ...start, notes: shared });
  await page.getByRole('button', { name: 'Add all 2 to Today' }).click();
  await expect(page.getByText('2 added to Today, only for you')).toBeVisible();
});

test('a tap on a tab counts even if its screen is first rendered during the tap', async ({
  open,
}) => {
  const page = await open({ ...start, notes, route: '/' });
  await page.getByRole('tab', { name: 'Calendar' }).hover();
  await page.mouse.down();
  await expect(page.getByRole('region', { name: 'Your days', includeHidden: true })).toBeAttached();
  await page.mouse.up();
  await expect(page).toHaveURL(/calendar$/);
});

test('the focus moves to the next row when the focused row disappears', async ({ open }) => {
  const page = await open({ ...start, notes, desk: true });
  const control = (name: string) => page.getByRole('button', { name, exact: true });
  await control('Add Parcel to Today').press('Enter');
  await expect(control('Add Stamps to Today')).toBeFocused();
  // The card disappears with its last row.
  await page.getByRole('checkbox', { name: 'Tick off Stamps' }).press('Space');
  await page.clock.runFor(1000);
  await expect(history(page).getByRole('link').first()).toBeFocused();

  await control('Delete 28 February 2028').press('Enter');
  await control('Delete Day').press('Enter');
  await expect(control('Delete 27 February 2028')).toBeFocused();
});

test('before deleting a day, the application says that its saved and pinned notes stay', async ({
  open,
}) => {
  const page = await open({ ...start, notes, desk: true });
  await page.getByRole('button', { name: 'Delete 27 February 2028' }).press('Enter');
  await expect(page.getByText('Its saved note stays in Saved. Its pinned')).toBeVisible();
  await page.getByRole('button', { name: 'Delete Day' }).click();
  await expect(history(page).getByText('27 February 2028')).toBeHidden();
  await expect(day(page, '27 February 2028')).toHaveCount(0);
});

test('a long history only renders the rows near the screen, and keeps its scroll position', async ({
  open,
}) => {
  const days = Array.from({ length: 300 }, (_, index) => addDays(TODAY, -index));
  const written = days.map((dayKey) => aNote(dayKey, { dayKey, title: `Walk of ${dayKey}` }));
  const page = await open({ ...start, notes: noteData(written) });
  const elements = () => history(page).locator('*').count();
  const row = (index: number) => history(page).getByText(`Walk of ${days[index]}`, { exact: true });
  const topOf = async (index: number) => Math.round((await row(index).boundingBox())?.y ?? 0);
  const wheel = (distance: number) => page.mouse.wheel(0, distance);
  await expect(row(0)).toBeVisible();
  await page.mouse.move(200, 600);
  await expect(async () => {
    await wheel(3000);
    await expect(row(299)).toBeInViewport({ timeout: 100 });
  }).toPass();
  // The whole history would have four times as many.
  await expect.poll(elements).toBeLessThan(1000);
  await expect(row(150)).not.toBeAttached();

  // Rows that are rendered again above the screen must be as high as before.
  const before = await topOf(299);
  await wheel(-5000);
  await expect(row(299)).not.toBeInViewport();
  await expect.poll(() => row(240).count()).toBe(1);
  await wheel(5000);
  await expect.poll(() => topOf(299)).toBe(before);

  await page.getByRole('tab', { name: 'Today' }).click();
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(row(299)).toBeInViewport();
  expect(await topOf(299)).toBe(before);
});
