import type { Page } from '@playwright/test';
import type { Segment } from '@/model/records';
import { aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';
import { touchScreen } from './support/touchScreen';
import { compose, paste } from './support/typing';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/** A page with one note on it. */
const withNote = (...segments: Segment[]) => ({
  now: '2027-01-31T10:00',
  route: '/page/trip',
  notes: noteData(
    [aNote('note', { pageId: 'trip', title: 'Plans', segments })],
    [aPage('trip', { title: 'Lisbon' })],
  ),
});

const heading: Segment = { id: 'heading', type: 'heading', level: 1, text: 'Packing' };
const callout: Segment = { id: 'callout', type: 'callout', text: 'Passports **first**' };
const quote: Segment = { id: 'quote', type: 'quote', text: 'Less is more', who: 'Grandma' };
const toggle: Segment = { id: 'toggle', type: 'toggle', title: 'Fine print', text: 'No lift' };

const table = (...rows: readonly (readonly string[])[]): Segment => ({
  id: 'table',
  type: 'table',
  items: rows.map((cells, index) => ({ id: `row${index}`, cells })),
});

const columns: Segment = {
  id: 'columns',
  type: 'columns',
  left: { title: 'For', items: [{ id: 'sea', text: 'Close to the sea' }] },
  right: { title: 'Against', items: [{ id: 'none', text: '' }] },
};

const sketch = (...strokes: readonly (readonly number[])[]): Segment => ({
  id: 'sketch',
  type: 'sketch',
  aspect: 0.6,
  strokes: strokes.map((points) => ({ ink: 'charcoal', width: 3, points })),
});

test('selected rows of a table are copied with tabs, for a spreadsheet', async ({ open }) => {
  const items = [{ id: 'rest', text: 'Rest **well**' }];
  const page = await open({
    ...withNote(table(['Lift', 'Sets'], ['Squat', ''], ['Row', '3']), {
      id: 'list',
      type: 'numbered',
      items,
    }),
    desk: true,
  });
  const select = async (from: string, to: string, width: number) => {
    const start = await page.getByText(from).boundingBox();
    const end = await page.getByText(to, { exact: true }).boundingBox();
    if (!start || !end) throw new Error('The note must be on screen.');
    await page.mouse.move(start.x, start.y + 9);
    await page.mouse.down();
    await page.mouse.move(end.x + width, end.y + 12, { steps: 8 });
    await page.mouse.up();
  };
  const copied = () =>
    page.evaluate(() => {
      const told = new Promise((resolve) => {
        const hear = (event: ClipboardEvent) => resolve(event.clipboardData?.getData('text/plain'));
        window.addEventListener('copy', hear, { once: true });
      });
      document.execCommand('copy');
      return told;
    });
  await select('Squat', '3', 15);
  await expect.poll(copied).toBe('Squat\t\nRow\t3');
  await page.mouse.click(5, 5);
  await select('Lift', 'well', 60);
  await expect.poll(copied).toBe('Lift\tSets\nSquat\t\nRow\t3\n1. Rest well');
  await expect(page.getByRole('textbox', { name: /^Row/ })).toHaveCount(0);
});

test('Return and Backspace work across headings, quotes and texts', async ({ open }) => {
  const page = await open(withNote(heading, quote));
  await page.getByRole('heading', { name: 'Packing', level: 3 }).click();
  await page.keyboard.press('End');
  await paste(field(page, 'Heading'), ' for\nMay');
  await expect(field(page, 'Heading')).toHaveText('Packing for May');
  await page.keyboard.press('Enter');
  await expect(field(page, 'Note text')).toBeFocused();
  await page.keyboard.press('Backspace');
  await expect(field(page, 'Heading')).toBeFocused();
  await page.keyboard.press('Control+a');
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
  await expect(field(page, 'Heading')).toHaveCount(0);

  await expect(field(page, 'Who said it')).toBeFocused();
  await page.keyboard.press('Control+a');
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
  await page.keyboard.type(', always');
  await expect(field(page, 'Quote')).toHaveText('Less is more, always');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('note', { name: 'Quote: Less is more, always' })).toBeVisible();
});

test('typing three hyphens adds a divider, and Backspace removes it', async ({ open }) => {
  const page = await open(withNote({ id: 'text', type: 'text', text: 'Above' }));
  await page.getByText('Above').click();
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await page.keyboard.type('---');
  await expect(page.getByRole('separator', { name: 'Divider' })).toBeVisible();
  await expect(field(page, 'Note text').last()).toBeFocused();
  await page.keyboard.press('Backspace');
  await expect(page.getByRole('separator')).toHaveCount(0);
  await page.keyboard.press('Backspace');
  await page.keyboard.type('!');
  await expect(field(page, 'Note text')).toHaveText('Above!');
});

test('keys, pasting and Undo work in the cells of a table', async ({ open }) => {
  const page = await open(withNote(table(['Thing', 'How many'], ['Shirts', '4'])));
  const cells = page.getByRole('textbox', { name: /column \d$/ });
  await page.getByText('4', { exact: true }).click();
  await page.keyboard.press('Enter');
  await expect(field(page, 'Row 2, column 1')).toBeFocused();
  await compose(page, ['k', 'く', 'くつ'], '靴');
  await expect(field(page, 'Row 2, column 1')).toHaveText('靴');
  await page.keyboard.press('ArrowUp');
  await expect(field(page, 'Row 1, column 1')).toBeFocused();

  await page.keyboard.press('End');
  await paste(field(page, 'Row 1, column 1'), ' and\nties');
  await expect(field(page, 'Row 1, column 1')).toHaveText('Shirts and ties');
  await page.keyboard.press('Control+z');
  await expect(field(page, 'Row 1, column 1')).toHaveText('Shirts');

  await field(page, 'Row 2, column 2').click();
  await paste(field(page, 'Row 2, column 2'), '1\tblack\nSocks\t\r\n');
  await expect(cells).toHaveText([
    ...['Thing', 'How many', ''],
    ...['Shirts', '4', ''],
    ...['靴', '1', 'black'],
    ...['', 'Socks', ''],
  ]);
  await page.keyboard.press('Control+z');
  await expect(cells).toHaveText(['Thing', 'How many', 'Shirts', '4', '靴', '']);

  await page.getByRole('button', { name: 'Add column' }).click();
  await expect(cells).toHaveCount(9);
  await page.getByRole('button', { name: 'Remove empty column' }).click();
  await expect(cells).toHaveCount(6);

  await field(page, 'Row 2, column 2').click();
  await page.keyboard.press('Tab');
  await expect(field(page, 'Row 3, column 1')).toBeFocused();
  await page.keyboard.press('Backspace');
  await expect(cells).toHaveCount(6);
  await expect(field(page, 'Row 2, column 2')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(
    page.getByRole('table', {
      name: 'Table, 2 rows. Thing: Shirts, How many: 4; Thing: 靴',
      exact: true,
    }),
  ).toBeVisible();
});

test('a swipe scrolls a wide table sideways, without moving the note', async ({ open }) => {
  const names = ['Monday', 'Tuesday', 'Wednesday', 'Thursday'];
  const page = await open(withNote(table(names, names)));
  const shown = page.getByRole('table');
  const left = (name: string) =>
    page
      .getByText(name)
      .first()
      .evaluate((element) => element.getBoundingClientRect().x);
  await shown.waitFor();
  const [before, title] = [await left('Tuesday'), await left('Plans')];
  const box = await shown.boundingBox();
  if (!box) throw new Error('The table must be on screen.');

  const touch = await touchScreen(page);
  const y = box.y + 20;
  // Send all events at once: a pause would be a long press, which lifts the note.
  const swipe = [touch('touchStart', { x: 300, y })];
  for (let x = 290; x >= 200; x -= 10) swipe.push(touch('touchMove', { x, y }));
  await Promise.all([...swipe, touch('touchEnd')]);
  await expect.poll(() => left('Tuesday')).toBeLessThan(before - 40);
  expect(await left('Plans')).toBe(title);
  await expect(page.getByRole('button', { name: 'Close actions' })).toHaveCount(0);
});

test('a toggle shows and hides its text, and a long press edits its heading', async ({ open }) => {
  const page = await open(withNote(toggle));
  const arrow = page.getByRole('button', { name: 'Fine print' });
  await expect(page.getByText('No lift')).toBeHidden();
  await page.getByText('Fine print').click();
  await expect(arrow).toHaveAttribute('aria-expanded', 'true');
  await page.getByText('No lift').click();
  await page.keyboard.press('Control+a');
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Backspace');
  await expect(field(page, 'Toggle heading')).toBeFocused();
  await page.keyboard.type('!');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Bring cash');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('textbox', { name: /^Toggle/ })).toHaveCount(0);
  await page.getByText('Fine print!').click();
  await expect(page.getByText('Bring cash')).toBeHidden();

  await page.getByText('Fine print!').hover();
  await page.mouse.down();
  await page.clock.runFor(400);
  await page.mouse.up();
  await expect(field(page, 'Toggle heading')).toBeFocused();
});

test('Return, Backspace and pasting work in columns as in lists', async ({ open }) => {
  const page = await open(withNote(columns));
  const left = page.getByRole('textbox', { name: /^For item/ });
  await page.getByText('Close to the sea').click();
  await page.keyboard.press('End');
  await paste(field(page, 'For item 1'), '\n- Quiet\n- Cheap');
  await expect(left).toHaveText(['Close to the sea', 'Quiet', 'Cheap']);
  await page.keyboard.press('Home');
  await page.keyboard.press('Backspace');
  await expect(left).toHaveText(['Close to the sea', 'QuietCheap']);
  await page.keyboard.press('Enter');
  await expect(left).toHaveText(['Close to the sea', 'Quiet', 'Cheap']);
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(field(page, 'Right column title')).toBeFocused();
  await page.keyboard.press('Enter');
  await page.keyboard.type('No lift');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(field(page, 'Note text')).toBeFocused();
});

test('the user draws, erases and undoes the strokes of a sketch', async ({ open }) => {
  const page = await open(withNote(sketch([100, 100, 200, 100])));
  const strokes = (count: number) => page.getByRole('img', { name: `Sketch, ${count} strokes` });
  await strokes(1).click();
  const undo = page.getByRole('button', { name: 'Undo stroke' });
  await undo.click();
  await expect(undo).toBeDisabled();

  const paper = await page.locator('[data-sketch]').boundingBox();
  if (!paper) throw new Error('The paper must be on screen.');
  const draw = async (...points: readonly (readonly [number, number])[]) => {
    const [first = [0, 0], ...rest] = points;
    await page.mouse.move(paper.x + first[0], paper.y + first[1]);
    await page.mouse.down();
    for (const [x, y] of rest) await page.mouse.move(paper.x + x, paper.y + y, { steps: 5 });
    await page.mouse.up();
  };
  await draw([50, 50], [150, 60], [200, 120]);
  await page.getByRole('button', { name: 'Note Red ink' }).click();
  await draw([300, 100]);
  await draw([20, 150], [100, 150]);
  await page.getByRole('button', { name: 'Eraser' }).click();
  await draw([297, 60], [300, 96]);
  await page.keyboard.press('Control+z');
  await undo.click();
  await undo.click();
  await page.keyboard.press('Escape');
  await expect(strokes(1)).toBeVisible();
});

test('a hand that rests on a sketch doesn’t draw, and the pen next to it does', async ({
  open,
}) => {
  const page = await open(withNote(sketch([1, 1, 2, 2])));
  await page.getByRole('img', { name: /^Sketch/ }).click();
  await page.getByRole('button', { name: 'Undo stroke' }).click();
  const paper = page.locator('[data-sketch]');
  const box = await paper.boundingBox();
  if (!box) throw new Error('The paper must be on screen.');

  const touch = await touchScreen(page);
  const hand = { id: 1, x: box.x + 250, y: box.y + 150 };
  const pen = (x: number) => ({ id: 2, x: box.x + x, y: box.y + 40 });
  await touch('touchStart', hand);
  await touch('touchStart', hand, pen(50));
  for (let x = 60; x <= 150; x += 10) await touch('touchMove', hand, pen(x));
  await touch('touchEnd', hand);
  await touch('touchEnd');

  const line = await paper.locator('path').last().boundingBox();
  expect(line?.x).toBeCloseTo(box.x + 50, -1);
  expect(line?.width).toBeCloseTo(100, -1);
  expect(line?.height).toBeLessThan(5);
});

for (const dark of [false, true]) {
  test(`the segments of a page have no accessibility faults, read or edited, ${dark ? 'dark' : 'light'}`, async ({
    open,
  }) => {
    const divider: Segment = { id: 'divider', type: 'divider' };
    const things = table(['Thing', ''], ['Shirts', '4']);
    const drawn = sketch([1, 1, 99, 99]);
    const page = await open({
      ...withNote(heading, callout, quote, toggle, things, columns, divider, drawn),
      dark,
    });
    await page.setViewportSize({ width: 390, height: 1400 });
    await page.getByText('Fine print').click();
    expect(await faultsOf(page)).toEqual([]);
    await page.getByText('Passports').click();
    await page.getByRole('toolbar', { name: 'Writing' }).waitFor();
    expect(await faultsOf(page)).toEqual([]);
  });
}
