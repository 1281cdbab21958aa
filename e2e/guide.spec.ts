import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const NOW = '2026-03-02T10:20';

test('a new user takes the block tour, and starts a note from it', async ({ open }) => {
  const page = await open({ now: NOW });
  await putNoteAway(page);
  await page.getByRole('button', { name: 'Show me the block tour' }).click();
  await expect(page.getByText(/^1 \/ /)).toBeVisible();
  const back = page.getByRole('button', { name: 'Previous block' });
  const next = page.getByRole('button', { name: 'Next block' });
  await expect(back).toBeDisabled();
  expect(await faultsOf(page)).toEqual([]);

  await next.click();
  await expect(page.getByRole('heading', { name: 'Checklist' })).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: 'Add Checklist' }).click();
  await expect(page.getByRole('textbox', { name: 'Checklist item 1' })).toBeFocused();
  await page.keyboard.type('Milk');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('checkbox', { name: 'Milk' })).toBeVisible();
  await expect(page.getByText('Block tour')).toHaveCount(0);
});

test('the offer of the block tour stays while the user writes, and is gone once they decline it', async ({
  open,
}) => {
  const page = await open({ now: NOW });
  await putNoteAway(page);
  const later = page.getByRole('button', { name: 'Maybe later' });
  await expect(later).toBeVisible();
  // If the user begins to write before the offer appears, it is there afterwards.
  await page.clock.runFor(500);
  await page.getByRole('button', { name: 'Start typing' }).click();
  await page.keyboard.type('Bread');
  await expect(later).toBeVisible();
  await later.click();
  await expect(later).toHaveCount(0);
  await expect(page.getByText('Bread')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await page.reload();
  await expect(page.getByText('Bread')).toBeVisible();
  await expect(page.getByTestId('launch')).toHaveCount(0);
  await page.clock.runFor(1000);
  await expect(later).toHaveCount(0);
});

test('the guide adds a block to the note it was opened from', async ({ open }) => {
  const note = aNote('note', { pageId: 'trip', title: 'Plan' });
  const page = await open({
    now: NOW,
    notes: noteData([note], [aPage('trip', { title: 'Trip' })]),
    route: '/page/trip',
  });
  await page.getByText('Plan', { exact: true }).click();
  await page.getByRole('button', { name: 'More blocks' }).click();
  await page.getByRole('button', { name: 'What do these blocks do?' }).click();
  await expect(page.getByText(/^1 \/ /)).toBeVisible();
  await expect(page.getByRole('toolbar', { name: 'Writing' })).toHaveCount(0);

  // A swipe turns the page as the buttons do.
  await page.getByRole('heading', { name: 'Heading' }).hover();
  await page.mouse.wheel(780, 0);
  await expect(page.getByText(/^3 \/ /)).toBeVisible();
  await page.getByRole('button', { name: 'Next block' }).click();
  await page.getByRole('button', { name: 'Add Callout' }).click();
  await expect(page.getByRole('textbox', { name: 'Callout' })).toBeFocused();
});

test('tips appear one at a time, and never again once the user has dismissed them', async ({
  open,
}) => {
  const notes = noteData([aNote('note', { title: 'Bread' })]);
  const settings = { onboarded: true, smartUsed: true, tipsSeen: ['blocks'] };
  const page = await open({ now: NOW, notes, settings });
  const dismiss = page.getByRole('button', { name: 'Dismiss tip' });

  await expect(page.getByText('Swipe a note right')).toBeVisible();
  await dismiss.click();
  await expect(page.getByText('Swipe a note right')).toBeHidden();
  await expect(page.getByText('Smart Format tidies a note')).toBeVisible();
  await dismiss.click();
  await expect(dismiss).toHaveCount(0);
  await page.clock.runFor(600);
  await page.reload();
  await expect(page.getByText('Bread')).toBeVisible();
  await expect(page.getByTestId('launch')).toHaveCount(0);
  await page.clock.runFor(1000);
  await expect(dismiss).toHaveCount(0);
});
