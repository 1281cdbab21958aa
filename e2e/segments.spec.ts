import type { Locator, Page } from '@playwright/test';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const DAY = '2027-01-30';

/** The notes of a day, each with one segment. */
const notesOf = (segments: Readonly<Record<string, Segment>>) =>
  noteData(
    Object.entries(segments).map(([title, segment]) =>
      aNote(`note-${segment.id}`, { dayKey: DAY, title, segments: [segment] }),
    ),
  );

const plan: Segment = {
  id: 'plan',
  type: 'timeline',
  items: [
    { id: 'swim', label: '09:00', text: 'Swimming' },
    { id: 'market', label: '10:00', text: 'Market' },
  ],
};

const row = (page: Page, name: string) => page.getByRole('listitem', { name, exact: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

test('a timeline marks the current and next row, with times in the device’s format', async ({
  open,
}) => {
  const page = await open({ now: `${DAY}T09:29`, notes: notesOf({ Saturday: plan }) });
  await expect(row(page, '09:00, Swimming, now')).toBeVisible();
  await expect(row(page, '10:00, Market, next, in 31 min')).toBeVisible();
  await page.clock.runFor(61_000);
  await expect(row(page, '10:00, Market, next, in 30 min')).toBeVisible();
  await page.clock.runFor('30:00');
  await expect(row(page, '09:00, Swimming, done')).toBeVisible();
  await expect(row(page, '10:00, Market, now')).toBeVisible();

  await page.evaluate(() => {
    Object.defineProperty(navigator, 'language', { value: 'en-US' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect(row(page, '10:00 AM, Market, now')).toBeVisible();
});

test('typed times without AM or PM are read in order, into the afternoon and past midnight', async ({
  open,
}) => {
  const write = async (time: string, lines: string) => {
    const page = await open({ now: `${DAY}T${time}` });
    await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
    await page.keyboard.press('Enter');
    await page.keyboard.type(lines);
    await page.keyboard.press('Escape');
    return page;
  };
  const night = await write('23:40', '19:00 Doors\n23:30 Last song\n00:30 Load out');
  await expect(row(night, '23:30, Last song, now')).toBeVisible();
  await expect(row(night, '00:30, Load out, next, in 50 min')).toBeVisible();
  const day = await write('12:40', '9:00 beach walk\n11:00 soccer\n1:00 hot dogs');
  await expect(row(day, '13:00, hot dogs, next, in 20 min')).toBeVisible();
});

test('a typed time such as 2.30pm is formatted when the user leaves the note', async ({ open }) => {
  const page = await open({ now: `${DAY}T08:00`, notes: notesOf({ Saturday: plan }) });
  await row(page, '10:00, Market').getByText('Market').click();
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await expect(field(page, 'Time for row 3')).toBeFocused();
  await page.keyboard.type('2.30pm');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Football');
  await expect(field(page, 'Time for row 3')).toHaveText('2.30pm');
  await page.keyboard.press('Escape');
  await row(page, '14:30, Football').getByText('14:30').click();
  await expect(field(page, 'Time for row 3')).toBeFocused();
});

test('a tally counts without opening its note, and keeps the count when a name is emptied', async ({
  open,
}) => {
  const chores: Segment = {
    id: 'chores',
    type: 'tally',
    items: [
      { id: 'mia', text: 'Mia', count: 1 },
      { id: 'ben', text: 'B', count: 2 },
    ],
  };
  const page = await open({ now: `${DAY}T08:00`, notes: notesOf({ Chores: chores }) });
  const count = (name: string) => page.getByRole('slider', { name });
  await page.getByRole('button', { name: 'Add one to Mia' }).click();
  await expect(count('Mia')).toHaveText('2');
  await expect(page.getByRole('status').getByText('2', { exact: true })).toBeAttached();
  await page.getByRole('button', { name: 'Take one from Mia' }).click({ clickCount: 2 });
  await expect(count('Mia')).toHaveText('0');
  // At zero it does nothing more, and keeps the keyboard's focus.
  await page.getByRole('button', { name: 'Take one from Mia' }).press('Enter');
  await expect(page.getByRole('button', { name: 'Take one from Mia' })).toBeFocused();
  await expect(count('Mia')).toHaveText('0');
  await expect(page.getByRole('textbox')).toHaveCount(0);

  await page.getByText('B', { exact: true }).click();
  await page.keyboard.press('End');
  for (let i = 0; i < 3; i += 1) await page.keyboard.press('Backspace');
  await expect(count('Count')).toHaveText('2');
});

test('a sum adds up the typed amounts, and splits the bill', async ({ open }) => {
  const party: Segment = {
    id: 'party',
    type: 'sum',
    items: [{ id: 'cake', text: 'Cake', amount: '$38.5' }],
  };
  const page = await open({ now: `${DAY}T08:00`, notes: notesOf({ Party: party }) });
  await page.getByText('Cake').click();
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await expect(field(page, 'Amount for row 1')).toBeFocused();
  await page.keyboard.press('Enter');
  await page.keyboard.type('Balloons');
  await page.keyboard.press('Enter');
  await page.keyboard.type('12');
  await page.keyboard.press('Escape');
  await expect(row(page, 'Cake, $38.50')).toBeVisible();
  await expect(row(page, 'Balloons, 12.00')).toBeVisible();
  await expect(page.getByRole('note', { name: 'Total, $50.50' })).toBeVisible();
  await page.getByText('$38.50').click();
  await expect(field(page, 'Amount for row 1')).toBeFocused();
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Split the bill' }).click();
  await page.getByRole('button', { name: 'One more person' }).click();
  await expect(page.getByText('$16.83 each')).toBeVisible();
  for (let i = 0; i < 2; i += 1) {
    await page.getByRole('button', { name: 'One fewer person' }).click();
  }
  await expect(page.getByRole('button', { name: 'Split the bill' })).toBeVisible();
});

test('a new log entry gets the current time, and a link card opens its address', async ({
  open,
}) => {
  const diary: Segment = {
    id: 'diary',
    type: 'log',
    items: [{ id: 'breakfast', time: '07:10', text: 'Breakfast' }],
  };
  const pie: Segment = { id: 'pie', type: 'link', url: 'www.example.com/pie' };
  const page = await open({
    now: `${DAY}T16:40`,
    notes: notesOf({ Puppy: diary, Recipe: pie }),
  });
  await row(page, '07:10, Breakfast').getByText('Breakfast').click();
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await expect(field(page, 'Log entry 2, 16:40')).toBeFocused();
  await page.keyboard.type('Long walk');
  await page.keyboard.press('Escape');
  await expect(row(page, '16:40, Long walk')).toBeVisible();

  const card = page.getByRole('link', { name: 'example.com. Opens in the browser' });
  await expect(card).toHaveAttribute('href', 'https://www.example.com/pie');
});

test('an address opens in Maps, and the user is told when the browser can’t call a number', async ({
  open,
}) => {
  const words: Segment = { id: 'words', type: 'text', text: '12 King Street, +44 20 7946 0958' };
  const page = await open({ now: `${DAY}T09:00`, notes: notesOf({ Hotel: words }) });
  const opened: string[] = [];
  await page.exposeFunction('open', (url: string) => opened.push(url));

  await page.getByRole('link', { name: '12 King Street' }).click();
  await page.getByRole('button', { name: 'Open in Maps' }).click();
  await expect.poll(() => opened.join()).toMatch(/^https:.*maps.*query=12%20King%20Street$/);

  await page.getByRole('link', { name: '+44 20 7946 0958' }).click();
  await page.getByRole('button', { name: 'Call' }).click();
  await expect(page.getByText('This browser couldn’t call +442079460958.')).toBeVisible();
});

test('done items are struck through on each of their lines', async ({ open }) => {
  const potatoes = 'Two kilos of potatoes, the floury kind';
  const list = aChecklist('list', ['✓ Milk', potatoes]);
  const page = await open({ now: `${DAY}T09:00`, notes: notesOf({ Groceries: list }) });
  const strikesBeside = (words: Locator) => words.locator('..').locator('svg');
  const strikes = strikesBeside(page.getByText(potatoes));
  const box = page.getByRole('checkbox', { name: potatoes });
  await expect(strikesBeside(page.getByText('Milk'))).toHaveCount(1);
  await expect(strikes).toHaveCount(0);

  await box.click();
  await expect(strikes).toHaveCount(2);
  const title = page.getByRole('heading', { name: 'Groceries, all done', level: 2 });
  await expect(strikesBeside(title)).toHaveCount(1);
  await page.setViewportSize({ width: 240, height: 800 });
  await expect(strikes).toHaveCount(3);

  await page.getByText(potatoes).click();
  const typed = field(page, 'Checklist item 2');
  await expect(strikesBeside(typed)).toHaveCount(3);
  await typed.fill('Potatoes');
  await expect(strikesBeside(typed)).toHaveCount(1);
  await page.getByRole('checkbox', { name: 'Potatoes' }).click();
  await expect(strikesBeside(typed)).toHaveCount(0);
});
