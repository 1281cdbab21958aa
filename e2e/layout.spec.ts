import type { Locator, Page } from '@playwright/test';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const NOW = '2026-03-02T10:20';

/** The vertical gap between two elements. It is negative if they overlap. */
async function gapBetween(upper: Locator, lower: Locator): Promise<number> {
  const [above, below] = [await upper.boundingBox(), await lower.boundingBox()];
  if (!above || !below) throw new Error('Both must be on screen.');
  return below.y - (above.y + above.height);
}

/** Simulates the on-screen keyboard. All that a browser reports of it is a smaller visual viewport. */
const openKeyboard = (page: Page, height: number) =>
  page.evaluate((covered) => {
    const seen = window.visualViewport;
    if (!seen) throw new Error('Every browser tells it.');
    Object.defineProperty(seen, 'height', { value: window.innerHeight - covered });
    seen.dispatchEvent(new Event('resize'));
  }, height);

test('a toast covers neither the text that the user is writing nor the note that it is about', async ({
  open,
}) => {
  const notes = [...'abcdefg'].map((id) =>
    aNote(id, { segments: [{ id: `${id}1`, type: 'text', text: `Words ${id}` }] }),
  );
  const page = await open({ now: NOW, notes: noteData(notes) });
  const undo = page.getByRole('button', { name: 'Undo' }).last();
  const write = async (id: string, words: string) => {
    await page.getByText(`Words ${id}`).click();
    await page.getByRole('textbox', { name: 'Note text' }).press('Control+a');
    await page.keyboard.type(words);
  };
  await write('f', 'milk\nbread\neggs');
  await write('g', 'beer €12\nwine €30\nbread €4\nrice €5\nsoap €3\nsalt €1\ntea €2');
  await expect(undo).toBeVisible();
  const field = page.getByRole('textbox', { name: 'Note text' });
  await expect.poll(() => gapBetween(field, undo)).toBeGreaterThan(0);

  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByText('Added it up')).toBeVisible();
  const total = page.getByRole('note', { name: 'Total, €57' });
  await expect.poll(() => gapBetween(total, undo)).toBeGreaterThan(0);
});

test('the placeholder of an empty amount fits on one line', async ({ open }) => {
  const items = [{ id: 'first', text: 'Balloons', amount: '' }];
  const bill = aNote('bill', { segments: [{ id: 'sum', type: 'sum', items }] });
  const page = await open({ now: NOW, notes: noteData([bill]) });
  await page.getByText('Balloons').click();
  const amount = page.getByRole('textbox', { name: 'Amount for row 1' });
  const hangsOut = await amount.evaluate((field) => field.scrollHeight - field.clientHeight);
  expect(hangsOut).toBeLessThan(2);
});

test('a new line scrolls into view before the user types in it', async ({ open }) => {
  const text = 'Words\n'.repeat(40);
  const notes = noteData([aNote('long', { segments: [{ id: 'text', type: 'text', text }] })]);
  const page = await open({ now: NOW, notes });
  await page.getByText('Words').click();
  const field = page.getByRole('textbox', { name: 'Note text' });
  await field.press('Control+End');
  for (let line = 0; line < 5; line += 1) await page.keyboard.press('Enter');
  const bar = page.getByRole('toolbar', { name: 'Writing' });
  await expect.poll(() => gapBetween(field, bar)).toBeGreaterThan(0);
});

test('on a tablet, a new sketch scrolls into view with its tools', async ({ open }) => {
  const idea = aNote('idea', { title: 'Idea', pageId: 'page' });
  const notes = noteData([idea], [aPage('page', { title: 'Garden' })]);
  const page = await open({ now: NOW, notes, tablet: true, route: '/page/page' });
  await page.getByText('Idea').click();
  await page.getByRole('button', { name: 'More blocks' }).click();
  await page.getByRole('button', { name: 'Add Sketch' }).click();
  const eraser = page.getByRole('button', { name: 'Eraser' });
  const bar = page.getByRole('toolbar', { name: 'Writing' });
  await expect.poll(() => gapBetween(eraser, bar)).toBeGreaterThan(0);
});

test('new columns begin with the focus in their titles', async ({ open }) => {
  const idea = aNote('idea', { title: 'Idea', pageId: 'page' });
  const notes = noteData([idea], [aPage('page', { title: 'Garden' })]);
  const page = await open({ now: NOW, notes, route: '/page/page' });
  await page.getByText('Idea').click();
  await page.getByRole('button', { name: 'More blocks' }).click();
  await page.getByRole('button', { name: 'Add Columns' }).click();
  const title = page.getByRole('textbox', { name: 'Left column title' });
  await expect(title).toBeFocused();
  await page.keyboard.type('Pros');
  await expect(title).toHaveText('Pros');
  for (const key of ['Enter', 'Enter']) await page.keyboard.press(key);
  await page.keyboard.type('Cons');
  await expect(page.getByRole('textbox', { name: 'Right column title' })).toHaveText('Cons');
});

test('a long web address wraps on the share card', async ({ open }) => {
  const address = `https://example.com/${'key'.repeat(30)}`;
  const links = aNote('links', { segments: [aChecklist('list', [address])] });
  const page = await open({ now: NOW, notes: noteData([links]), route: '/share-card?id=links' });
  const preview = page.getByRole('region', { name: 'Preview' });
  const words = await preview.getByText(address).boundingBox();
  const card = await preview.boundingBox();
  if (!card || !words) throw new Error('The card must be on screen.');
  expect(words.x + words.width).toBeLessThan(card.x + card.width);
});

test('the line that the user is writing stays above the on-screen keyboard, and Done leaves no focus ring', async ({
  open,
}) => {
  const notes = noteData([
    aNote('note', { segments: [{ id: 'text', type: 'text', text: 'Call' }] }),
  ]);
  const page = await open({ now: NOW, notes });
  await openKeyboard(page, 422);
  await page.getByText('Call').click();
  const field = page.getByRole('textbox', { name: 'Note text' });
  await field.press('End');
  const bar = page.getByRole('toolbar', { name: 'Writing' });
  const header = page.getByRole('button', { name: 'Search' });
  for (let line = 0; line < 3; line += 1) {
    await page.keyboard.press('Enter');
    await page.keyboard.type('a doctor');
    await expect.poll(() => gapBetween(field, bar)).toBeGreaterThan(0);
    await expect.poll(() => gapBetween(header, field)).toBeGreaterThan(0);
  }
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(field).toHaveCount(0);
  await expect(page.locator(':focus-visible')).toHaveCount(0);
});

test('in landscape, the header is hidden while the user writes', async ({ open }) => {
  const page = await open({ now: NOW });
  await putNoteAway(page);
  await page.setViewportSize({ width: 640, height: 360 });
  await openKeyboard(page, 190);
  await page.getByRole('button', { name: 'Start typing' }).click();
  const search = page.getByRole('button', { name: 'Search' });
  await expect(search).toHaveCount(0);
  await page.keyboard.type('Milk\nBread\nEggs');
  const field = page.getByRole('textbox', { name: 'Note text' });
  const bar = page.getByRole('toolbar', { name: 'Writing' });
  await expect.poll(() => gapBetween(field, bar)).toBeGreaterThan(0);
  await expect(field).toBeInViewport({ ratio: 0.5 });
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(search).toBeVisible();
});

test('the list of pages isn’t animated again when the user returns to it', async ({ open }) => {
  const notes = noteData([], [aPage('jams', { title: 'Jams' })]);
  const page = await open({ now: NOW, notes });
  await putNoteAway(page);
  await page.getByRole('tab', { name: 'Pages' }).click();
  const card = page.getByRole('button', { name: /^Jams/ });
  await card.click();
  await page.evaluate(() => {
    const note = ({ target }: Event) => (target as Element).setAttribute('data-entered', '');
    document.addEventListener('animationstart', note);
  });
  await page.getByRole('link', { name: 'Pages, back' }).click();
  await expect(card).toBeVisible();
  await page.evaluate(() => new Promise((seen) => requestAnimationFrame(() => setTimeout(seen))));
  await expect(page.locator('[data-entered]', { has: card })).toHaveCount(0);
});
