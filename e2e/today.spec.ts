import type { Page } from '@playwright/test';
import { aChecklist, aNote, aText, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const TODAY = '2026-03-02';
const NOW = `${TODAY}T09:00`;

const wifi = aNote('wifi', {
  dayKey: '2026-02-11',
  title: 'Wifi',
  pinned: true,
  segments: [aText('code', 'Code 1234')],
});
const groceries = aNote('groceries', {
  title: 'Groceries',
  segments: [aChecklist('list', ['Milk', '✓ Bread'])],
});
const call = aNote('call', { title: 'Call', segments: [aText('ana', 'Ask Ana about Friday')] });

/** The titles of the notes on screen, top first. The application's own name is drawn, and no text. */
const titles = async (page: Page) =>
  (await page.getByRole('heading').allTextContents()).filter((title) => title && title !== 'Today');

/** Holds a note until it is lifted, and lets go of it over another. */
async function dragOnto(page: Page, title: string, target: string): Promise<void> {
  const from = await page.getByRole('heading', { name: title }).boundingBox();
  const to = await page.getByRole('heading', { name: target }).boundingBox();
  if (!from || !to) throw new Error('Both notes must be on screen.');
  await page.mouse.move(from.x + 10, from.y + 10);
  await page.mouse.down();
  await page.clock.runFor(500);
  await page.mouse.move(to.x + 10, (from.y + to.y) / 2, { steps: 5 });
  await page.mouse.move(to.x + 10, to.y - 20, { steps: 5 });
  await page.mouse.up();
}

test('notes stay where the user adds or drags them, also after a reload', async ({ open }) => {
  const page = await open({ notes: noteData([wifi, groceries, call]), now: NOW });
  await expect.poll(() => titles(page)).toEqual(['Wifi', 'Groceries', 'Call']);

  await page.getByRole('button', { name: 'Add block' }).first().click();
  await page.getByRole('button', { name: 'Add Text', exact: true }).click();
  await page.getByRole('textbox', { name: 'Note text' }).fill('Between the two');
  await page.keyboard.press('Escape');
  await expect.poll(() => titles(page)).toEqual(['Wifi', 'Groceries', 'My Note', 'Call']);

  await dragOnto(page, 'Call', 'Groceries');
  const moved = ['Wifi', 'Call', 'Groceries', 'My Note'];
  await expect.poll(() => titles(page)).toEqual(moved);

  await page.clock.runFor(600);
  await page.reload();
  await expect.poll(() => titles(page)).toEqual(moved);
});

test('Undo puts an unpinned note of an earlier day back on Today', async ({ open }) => {
  const page = await open({ notes: noteData([wifi, groceries]), now: NOW });
  await page.getByRole('button', { name: 'Actions for Wifi' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Unpin' }).press('Enter');
  await expect.poll(() => titles(page)).toEqual(['Groceries']);
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect.poll(() => titles(page)).toEqual(['Wifi', 'Groceries']);
});

test('after midnight, the new day appears once the user has stopped writing', async ({ open }) => {
  const page = await open({ notes: noteData([wifi, call]), now: `${TODAY}T23:58` });
  await page.getByText('Code 1234').click();
  const field = page.getByRole('textbox', { name: 'Note text' });
  await field.press('End');
  await page.keyboard.type('5');

  await page.clock.fastForward('05:00');
  await expect(page.getByRole('heading', { name: '2 March 2026' })).toBeVisible();
  await page.keyboard.type('6');
  await expect(field).toHaveText('Code 123456');

  await page.keyboard.press('Escape');
  await expect(page.getByText('A fresh page')).toBeVisible();
  await expect(page.getByText(/Tuesday,? 3 March 2026/)).toBeVisible();
  await expect(page.getByText('Ask Ana')).toBeHidden();
  await expect(page.getByText('Code 123456')).toBeVisible();
});

test('Today shows the notes of the right day when the device’s clock goes back over midnight', async ({
  open,
}) => {
  const before = aNote('pack', { dayKey: '2026-03-01', title: 'Pack' });
  const page = await open({ notes: noteData([call, before]), now: `${TODAY}T00:30` });
  await expect.poll(() => titles(page)).toEqual(['Call']);
  await page.clock.setSystemTime(momentIn('2026-03-01T18:30'));
  await page.clock.runFor('01:00');
  await expect.poll(() => titles(page)).toEqual(['Pack']);
  await page.clock.setSystemTime(momentIn(`${TODAY}T09:30`));
  await page.clock.runFor('01:00');
  await expect.poll(() => titles(page)).toEqual(['Call']);
});

test('a note shows the time of the place where it was written', async ({ open }) => {
  const auckland = { createdAt: Date.parse('2026-03-01T19:10Z'), utcOffset: 13 * 60 };
  const page = await open({ notes: noteData([{ ...call, ...auckland }]), now: NOW });
  await expect(page.getByText('08:10')).toBeVisible();
});

test('the address of a day opens it, scrolled to one of its notes', async ({ open }) => {
  const long = Array.from({ length: 30 }, (_, i) =>
    aNote(`n${i}`, {
      dayKey: '2026-02-11',
      title: `Note ${i}`,
      segments: [aText(`t${i}`, 'Words')],
    }),
  );
  const route = '/day/2026-02-11?block=n20';
  const page = await open({ notes: noteData([call, ...long]), now: NOW, route });
  await expect(page.getByRole('heading', { name: '11 February 2026' })).not.toBeInViewport();
  await expect(page.getByRole('heading', { name: 'Note 20' })).toBeInViewport();

  await page.getByRole('link', { name: 'Today, back' }).click();
  // The calendar behind Today shows the same text.
  await expect(page.getByText('Ask Ana').first()).toBeVisible();

  await page.goto(new URL('/day/2026-02-30', page.url()).href);
  await expect(page.getByRole('heading', { name: 'Today' })).toBeVisible();
});

test('taps colour the letters on an empty Today', async ({ open }) => {
  const page = await open({ now: '2027-01-31T09:00' });
  await putNoteAway(page);
  const letter = page.getByText('Nothing yet. Enjoy it.').locator('..').locator('path').first();
  await expect(letter).toHaveAttribute('fill', '#c3cad4');
  const colours = ['#9cb0da', '#7497e0', '#4d7de5', '#2563eb', '#2563eb'];
  for (const colour of colours) {
    await letter.click({ force: true });
    await expect(letter).toHaveAttribute('fill', colour);
  }
});

for (const desk of [false, true]) {
  const hand = desk ? 'a mouse' : 'a finger';
  test(`${hand} on a note ${desk ? 'shows' : 'doesn’t show'} the button for its actions`, async ({
    open,
  }) => {
    const page = await open({ notes: noteData([groceries]), now: NOW, desk });
    const milk = page.getByRole('checkbox', { name: 'Milk' });
    await (desk ? milk.hover() : milk.tap());
    // At once: when the list changes, browsers forget what was touched.
    const opacity = await page
      .locator('[data-card-menu]')
      .evaluate((menu) => getComputedStyle(menu).opacity);
    expect(opacity).toBe(desk ? '1' : '0');
  });
}
