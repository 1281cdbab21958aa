import type { Locator, Page } from '@playwright/test';
import { EMPTY_DATA } from '@/model/kinds';
import { sampleData } from '@/model/pages/sampleData';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';
import { touchScreen } from './support/touchScreen';
import { putNoteAway } from './support/typing';

const TODAY = '2026-03-02';
const NOW = `${TODAY}T10:20`;
const samples = () => ({ now: NOW, notes: sampleData(EMPTY_DATA, TODAY, momentIn(NOW).getTime()) });

const panel = (page: Page) => page.getByRole('region', { name: 'Add to this note' });

const NOWHERE = { x: 0, y: 0, width: 0, height: 0 };

for (const dark of [false, true]) {
  test(`Today has no accessibility faults, read or edited, ${dark ? 'dark' : 'light'}`, async ({
    open,
  }) => {
    const page = await open({ ...samples(), dark });
    const height = await page.getByRole('main').evaluate((main) => main.scrollHeight);
    // The contrast is only checked within the viewport.
    await page.setViewportSize({ width: 390, height: height + 300 });
    expect(await faultsOf(page)).toEqual([]);

    for (const words of ['Pick up the parcel', 'Market, then', 'Learned to', 'Mia', 'Cake']) {
      await page.getByText(words).first().click();
      await page.getByRole('toolbar', { name: 'Writing' }).waitFor();
      expect(await faultsOf(page)).toEqual([]);
      await page.keyboard.press('Escape');
    }

    await page.getByText('Grandma').click();
    await page.getByRole('button', { name: 'Formatting' }).click();
    expect(await faultsOf(page)).toEqual([]);
    await page.getByRole('button', { name: 'Hide formatting' }).click();
    await page.getByRole('button', { name: 'More blocks' }).click();
    await expect(panel(page)).toBeInViewport({ ratio: 1 }); // It comes up from below.
    expect(await faultsOf(page)).toEqual([]);
  });
}

test('the Tab key moves through the notes of Today, and the space bar ticks an item', async ({
  open,
}) => {
  const page = await open({ ...samples(), desk: true });
  const stops: (string | null)[] = [];
  for (let i = 0; i < 10; i += 1) {
    await page.keyboard.press('Tab');
    stops.push(await page.evaluate(() => document.activeElement?.ariaLabel ?? null));
  }
  expect(stops).toEqual([
    'Today',
    'Search',
    'Settings',
    'Actions for Errands',
    'Return the library books',
    'Pick up the parcel',
    'Dog food, the big bag',
    'New bulb for the hall',
    'Add block below Errands',
    'Actions for My Note',
  ]);

  const parcel = page.getByRole('checkbox', { name: 'Pick up the parcel' });
  await parcel.press('Space');
  await expect(parcel).toBeChecked();
  expect(await page.getByRole('main').evaluate((main) => main.scrollTop)).toBe(0);
});

test('the block picker works by keyboard, and closes when the user types text', async ({
  open,
}) => {
  const page = await open({ now: NOW, notes: noteData([aNote('call', { title: 'Call' })]) });
  const add = page.getByRole('button', { name: 'Add block' }).first();
  await add.press('Enter');
  await expect(panel(page)).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('textbox')).toHaveCount(0);

  await add.press('Enter');
  await expect(panel(page)).toBeFocused();
  await page.keyboard.type('Ask Ana');
  await expect(panel(page)).toBeHidden();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toHaveText('Ask Ana');
  for (const key of ['Control+a', 'Control+c', 'End']) await page.keyboard.press(key);
  await page.getByRole('button', { name: 'More blocks' }).press('Enter');
  await expect(panel(page)).toBeFocused();
  await page.keyboard.press('Control+v');
  await expect(page.getByRole('textbox', { name: 'Note text' })).toHaveText('Ask AnaAsk Ana');

  await page.getByRole('button', { name: 'More blocks' }).press('Enter');
  await page.getByRole('button', { name: 'Add Checklist', exact: true }).press('Space');
  await expect(page.getByRole('textbox', { name: 'Checklist item 1' })).toBeFocused();
});

test('links to pages and days open with the Enter key', async ({ open }) => {
  const date = { start: TODAY, showOnToday: true, liveActivity: true, remind: false };
  const old = { dayKey: '2026-02-20', segments: [aChecklist('jobs', ['✓ Sweep'])] };
  const page = await open({
    now: NOW,
    notes: noteData(
      [aNote('gone', { movedTo: 'trip' }), aNote('old', old)],
      [aPage('trip', { title: 'Trip', date })],
    ),
  });
  for (const name of [/^Page: Trip/, /Moved to Trip/]) {
    await page.getByRole('link', { name }).press('Enter');
    await expect(page).toHaveURL(/page\/trip$/);
    await page.goBack();
  }
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await page.getByRole('link', { name: /20 February/ }).press('Enter');
  await expect(page).toHaveURL(/day\/2026-02-20$/);
});

test('the focus moves to each new screen, and then back to the button that opened it', async ({
  open,
}) => {
  const page = await open(samples());
  const button = (name: string | RegExp) => page.getByRole('button', { name });
  const screen = page.locator('main:not([inert] *)');
  await button('Settings').press('Enter');
  await expect(screen).toBeFocused();
  await expect(screen).toHaveAccessibleName('Settings');
  await expect(page).toHaveTitle('Settings · Vellumary');
  await button(/^Repeating Notes/).press('Enter');
  await expect(page).toHaveTitle('Repeating Notes · Vellumary');
  await page.goBack();
  await expect(button(/^Repeating Notes/)).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button('Settings')).toBeFocused();

  await button('Actions for Errands').press('Enter');
  await page.getByRole('menuitem', { name: 'More actions' }).press('Enter');
  await expect(screen).toBeFocused();
  await button('Change list type…').press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).press('Enter');
  await expect(button('Actions for Errands')).toBeFocused();

  // Also when one sheet leads to the next.
  await page.keyboard.press('Enter');
  await page.getByRole('menuitem', { name: 'More actions' }).press('Enter');
  await button('Send a copy…').press('Enter');
  await expect(page).toHaveTitle('Share card · Vellumary');
  await expect(screen).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(button('Actions for Errands')).toBeFocused();
});

test('forced colours still show which switch, tab and button is active', async ({ open }) => {
  const page = await open({ now: NOW, route: '/settings/notifications' });
  await page.emulateMedia({ forcedColors: 'active' });
  const knob = page.getByRole('switch', { name: 'Reminders' }).locator('[data-inked]');
  const isSeen = await knob.evaluate(
    (view) =>
      getComputedStyle(view, '::before').backgroundColor !==
      getComputedStyle(document.body).backgroundColor,
  );
  expect(isSeen).toBe(true);
  await page.goto(new URL('/search', page.url()).href);
  await expect(page.getByRole('tab', { name: 'Today' })).toHaveCSS('outline-style', 'solid');
  await expect(page.getByRole('tab', { name: 'Calendar' })).toHaveCSS('outline-style', 'none');
  await page.goto(new URL('/new-folder', page.url()).href);
  await expect(page.getByRole('button', { name: 'Create' })).toHaveCSS('outline-style', 'solid');
});

test('the focus moves to the note’s menu after the Escape key, but not after a click on Done', async ({
  open,
}) => {
  const page = await open({ now: NOW, notes: noteData([aNote('call', { title: 'Call' })]) });
  const actions = page.getByRole('button', { name: 'Actions for Call' });
  const write = async () => {
    await page.getByText('Call', { exact: true }).click();
    await page.getByRole('textbox', { name: 'Note title' }).press('End');
  };
  await write();
  await page.keyboard.press('Escape');
  await expect(actions).toBeFocused();

  await write();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(actions).not.toBeFocused();
});

test('a tap next to a checkbox ticks it', async ({ open }) => {
  const page = await open(samples());
  const box = page.getByRole('checkbox', { name: 'Pick up the parcel' });
  const { x, y, width, height } = (await box.boundingBox()) ?? NOWHERE;
  await page.touchscreen.tap(x - 9, y + height / 2);
  await expect(box).toBeChecked();
  await page.clock.runFor(1000);
  await page.touchscreen.tap(x + width + 8, y - 2);
  await expect(box).not.toBeChecked();
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

async function tapTwice(page: Page, part: Locator, left?: number): Promise<void> {
  await part.tap({ trial: true }); // Until nothing covers it.
  const { x, y, width, height } = (await part.boundingBox()) ?? NOWHERE;
  const place = [left ?? x + width / 2, y + height / 2] as const;
  await page.touchscreen.tap(...place);
  await page.clock.runFor(100);
  await page.touchscreen.tap(...place);
}

test('a second tap right after the first does nothing more', async ({ open }) => {
  const page = await open(samples());
  const button = (name: string) => page.getByRole('button', { name, exact: true });

  // The tab that opens the saved notes is below this button.
  await page.getByText('Pick up the parcel').tap();
  await tapTwice(page, button('Done'));
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(page.getByRole('tab', { name: 'Today' })).toHaveAttribute('aria-selected', 'true');

  const parcel = page.getByRole('checkbox', { name: 'Pick up the parcel' });
  await tapTwice(page, parcel);
  await expect(parcel).toBeChecked();
  await page.clock.runFor(1000);
  await parcel.tap();
  await expect(parcel).not.toBeChecked();

  // The button that opens the settings is below the one that closes them.
  await button('Settings').tap();
  await tapTwice(page, button('Done'));
  await expect(button('Settings')).toBeVisible();
  await expect(page).toHaveURL(/\/$/);
});

test('quick taps tick one item after the other, also at the edges of their boxes', async ({
  open,
}) => {
  const items = ['Tent', 'Stove', 'Map', 'Rope'];
  const packing = aNote('packing', { segments: [aChecklist('list', items)] });
  const page = await open({ now: NOW, notes: noteData([packing]) });
  for (const [index, name] of items.entries()) {
    const { x, y, width, height } =
      (await page.getByRole('checkbox', { name }).boundingBox()) ?? NOWHERE;
    await page.touchscreen.tap(x + width / 2, index % 2 ? y + 2 : y + height - 2);
  }
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(items.length);
});

test('a second tap neither confirms a deletion nor closes a menu', async ({ open }) => {
  const page = await open({ ...samples(), route: '/pages' });
  await tapTwice(page, page.getByRole('button', { name: 'Add a page' }));
  await expect(page.getByRole('menuitem', { name: 'New page' })).toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: /^Gift ideas/ }).tap();
  await page.getByRole('button', { name: 'Page options' }).tap();
  const remove = page.getByRole('button', { name: 'Delete page', exact: true });
  const confirm = page.getByRole('alertdialog').getByRole('button', { name: 'Delete Page' });
  await remove.tap();
  const question = (await confirm.boundingBox()) ?? NOWHERE;
  await page.getByRole('button', { name: 'Cancel' }).tap();
  // On a screen of this height, both buttons are in the same place.
  const row = (await remove.boundingBox()) ?? NOWHERE;
  const height = 844 + 2 * (question.y - row.y);
  await page.setViewportSize({ width: 390, height });
  await remove.scrollIntoViewIfNeeded();
  await tapTwice(page, remove, question.x + question.width / 2);
  await page.clock.runFor(1000);
  await expect(confirm).toBeVisible();
});

test('a finger that slips on Undo doesn’t dismiss the toast', async ({ open }) => {
  const page = await open(samples());
  await page.getByRole('button', { name: 'Actions for Errands' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Delete' }).press('Enter');
  const undo = page.getByRole('button', { name: 'Undo' });
  const { x, y, width, height } = (await undo.boundingBox()) ?? NOWHERE;
  const touch = await touchScreen(page);
  const slipFrom = async (left: number) => {
    await touch('touchStart', { x: left, y: y + height / 2 });
    for (const up of [20, 40, 60]) await touch('touchMove', { x: left, y: y - up });
    await touch('touchEnd');
  };
  await slipFrom(x + width / 2);
  await page.clock.runFor(1000);
  await expect(undo).toBeVisible();
  await slipFrom(x - 20); // On the message, that is a swipe.
  await expect(undo).toHaveCount(0);
});

test('screen readers announce a finished list', async ({ open }) => {
  const packing = aNote('packing', { segments: [aChecklist('list', ['Tent', 'Stove'])] });
  const page = await open({ now: NOW, notes: noteData([packing]) });
  await page.getByRole('checkbox', { name: 'Tent' }).click();
  await expect(page.getByRole('checkbox', { name: 'Tent' })).toBeChecked();
  await expect(page.getByText('All done')).toHaveCount(0);
  await page.getByRole('checkbox', { name: 'Stove' }).click();
  await expect(page.getByRole('status').filter({ hasText: 'All done' })).toBeAttached();
});

test('a mouse selects words, rows and whole notes without opening them', async ({ open }) => {
  const page = await open({ ...samples(), desk: true });
  const select = async (from: string, to: string) => {
    const [start, end] = [page.getByText(from).first(), page.getByText(to).first()];
    const [first, last] = [await start.boundingBox(), await end.boundingBox()];
    if (!first || !last) throw new Error('The words must be on screen.');
    await page.mouse.move(first.x, first.y + 12);
    await page.mouse.down();
    await page.mouse.move(last.x + 71, last.y + 12, { steps: 8 });
    await page.mouse.up();
    return page.evaluate(() => String(getSelection()));
  };
  expect(await select('Grandma', 'Grandma')).toBe('Grandma');
  expect(await select('Pick up the parcel', 'Dog food')).toBe('Pick up the parcel\nDog foo');
  expect(await select('Errands', 'Swimming')).toMatch(/^Errands.*Grandma.*\n09:00\nSwimmin$/s);
  await page.clock.runFor(1000);
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

test('a swipe that begins on a note scrolls the day', async ({ open }) => {
  const page = await open(samples());
  const touch = await touchScreen(page);
  await touch('touchStart', { x: 100, y: 500 });
  for (let y = 480; y >= 300; y -= 20) await touch('touchMove', { x: 100, y });
  await touch('touchEnd');
  const top = () => page.getByRole('main').evaluate((main) => main.scrollTop);
  await expect.poll(top).toBeGreaterThan(100);
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

test('the checkbox of right-to-left text is on its right', async ({ open }) => {
  const packing = aNote('packing', { segments: [aChecklist('list', ['Tent', 'אוהל'])] });
  const page = await open({ now: NOW, notes: noteData([packing]) });
  const isLeftOf = async (one: Locator, other: Locator) =>
    ((await one.boundingBox())?.x ?? 0) < ((await other.boundingBox())?.x ?? 0);
  const box = (name: string) => page.getByRole('checkbox', { name, exact: true });
  const text = (words: string) => page.getByText(words, { exact: true });
  expect(await isLeftOf(box('Tent'), text('Tent'))).toBe(true);
  expect(await isLeftOf(text('אוהל'), box('אוהל'))).toBe(true);

  await text('אוהל').click();
  const field = page.getByRole('textbox', { name: 'Checklist item 2' });
  await expect(field).toBeFocused();
  expect(await isLeftOf(field, box('אוהל'))).toBe(true);
  for (const key of ['Control+a', 'T']) await page.keyboard.press(key);
  await expect(field).toHaveText('T');
  expect(await isLeftOf(box('T'), field)).toBe(true);
});

test('all kinds of segments are mirrored for right-to-left text', async ({ open }) => {
  const words = 'לחם **ומים**';
  const item = (id: string, text: string) => ({ id, text });
  const sides = {
    left: { title: 'Pros', items: [item('first', 'אוהל')] },
    right: { title: 'Cons', items: [item('second', 'גשם')] },
  };
  const cells = [
    { id: 'head', cells: ['שם', 'כמה', 'איפה', 'האוניברסיטאות'] },
    { id: 'row', cells: ['חלב', '2', '', ''] },
  ];
  const segments: Segment[] = [
    { id: 'callout', type: 'callout', text: words },
    { id: 'quote', type: 'quote', text: 'שלום **לך**', who: '' },
    { id: 'toggle', type: 'toggle', title: 'פרטים', text: '' },
    { id: 'columns', type: 'columns', ...sides },
    { id: 'table', type: 'table', items: cells },
  ];
  const note = aNote('trip', { pageId: 'trip', title: 'טיול', saved: true, segments });
  const page = await open({ notes: noteData([note], [aPage('trip')]), route: '/page/trip' });

  // Labels leave out the asterisks around bold text.
  const callout = page.getByRole('note', { name: 'Note: לחם ומים', exact: true });
  await expect(page.getByRole('note', { name: 'Quote: שלום לך', exact: true })).toBeVisible();
  const start = async (part: Locator) => (await part.boundingBox())?.x ?? Number.NaN;
  const text = (shown: string) => page.getByText(shown, { exact: true });
  for (const [first, next] of [
    [callout.getByText('!'), callout.getByText('לחם')],
    [text('טיול'), page.getByRole('img', { name: 'Saved' })],
    [text('◂'), text('פרטים')],
    [text('אוהל'), text('גשם')],
    [text('שם'), text('כמה')],
    [text('חלב'), text('2')],
  ] as const) {
    expect(await start(first)).toBeGreaterThan(await start(next));
  }
  // A table that is wider than the screen begins with its first column.
  await expect(text('שם')).toBeInViewport({ ratio: 1 });
  await text('חלב').click();
  const button = (name: string) => page.getByRole('button', { name });
  expect(await start(button('Add row'))).toBeGreaterThan(await start(button('Remove table')));
});

test('at 200% zoom, no word of a note is broken into two lines', async ({ open }) => {
  const day = aNote('day', {
    title: 'Day out',
    segments: [
      { id: 'plan', type: 'timeline', items: [{ id: 'swim', label: '11:00', text: 'Swimming' }] },
      { id: 'diary', type: 'log', items: [{ id: 'eat', time: '12:00', text: 'Strawberries' }] },
      { id: 'jobs', type: 'tally', items: [{ id: 'wash', text: 'Dishwasher', count: 12 }] },
      { id: 'bill', type: 'sum', items: [{ id: 'fun', text: 'Balloons', amount: '1234.50' }] },
    ],
  });
  const page = await open({ now: NOW, notes: noteData([day]) });
  await page.setViewportSize({ width: 195, height: 422 });
  expect(await brokenWords(page)).toEqual([]);
  await page.getByText('Swimming').click();
  await expect(page.getByRole('textbox', { name: 'Timeline row 1' })).toBeFocused();
  expect(await brokenWords(page)).toEqual([]);
});

test('at 200% zoom, words stay whole and buttons stay visible on all kinds of screens', async ({
  open,
}) => {
  const date = { start: '2026-03-14', showOnToday: true, liveActivity: true, remind: false };
  const birthday = aPage('bday', {
    title: 'Grandma’s birthday',
    date: { ...date, countdown: true },
  });
  const chores = {
    dayKey: '2026-02-27',
    segments: [aChecklist('jobs', ['Plumber about the tap'])],
  };
  const pages = [birthday, aPage('empty')];
  const page = await open({ now: NOW, notes: noteData([aNote('chores', chores)], pages) });
  await putNoteAway(page);
  await page.setViewportSize({ width: 195, height: 422 });
  await expect(page.getByText('Grandma’s birthday')).toBeVisible();
  expect(await brokenWords(page)).toEqual([]);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(page.getByText('Plumber about the tap').first()).toBeVisible();
  expect(await brokenWords(page)).toEqual([]);
  const settings = page.getByRole('button', { name: 'Settings' });
  await expect(settings).toBeInViewport({ ratio: 1 });
  await settings.click();
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(page.getByRole('switch', { name: 'Reminders' })).toBeVisible();
  expect(await brokenWords(page)).toEqual([]);
  await page.goto(new URL('/new-folder', page.url()).href);
  const ends = async (part: Locator) => {
    const { x, width } = (await part.boundingBox()) ?? { x: 0, width: 0 };
    return { start: x, end: x + width };
  };
  const title = await ends(page.getByRole('heading', { name: 'New Folder' }));
  const create = await ends(page.getByRole('button', { name: 'Create' }));
  expect(title.end).toBeLessThanOrEqual(create.start);
  await page.goto(new URL('/page/empty', page.url()).href);
  const starter = page.getByText('Client brief');
  await expect(starter).toBeVisible();
  expect(await starter.evaluate((text) => text.scrollWidth <= text.clientWidth)).toBe(true);
  await page.goto(new URL('/share?text=Hello', page.url()).href);
  // No other element covers the button.
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByText('Grandma’s birthday')).toBeVisible();
});

/** The words that stand on two lines. */
const brokenWords = (page: Page) =>
  page.getByRole('main').evaluate((main) => {
    const found: string[] = [];
    const walker = document.createTreeWalker(main, NodeFilter.SHOW_TEXT);
    for (let node = walker.nextNode(); node; node = walker.nextNode()) {
      for (const { 0: word, index } of (node.textContent ?? '').matchAll(/\w+/g)) {
        const range = document.createRange();
        range.setStart(node, index);
        range.setEnd(node, index + word.length);
        if (new Set([...range.getClientRects()].map(({ top }) => top)).size > 1) found.push(word);
      }
    }
    return found;
  });

test('a menu that opens in the middle of the screen is fully visible', async ({ open }) => {
  const page = await open({ ...samples(), desk: true });
  const actions = page.getByRole('button', { name: 'Actions for Pancakes' });
  await actions.evaluate((button) => button.scrollIntoView({ block: 'center' }));
  await actions.press('Enter');
  for (const entry of ['Edit', 'Delete']) {
    await expect(page.getByRole('menuitem', { name: entry })).toBeInViewport({ ratio: 1 });
  }
});
