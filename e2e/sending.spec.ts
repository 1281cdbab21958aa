import { readFile } from 'node:fs/promises';
import type { Download, Page } from '@playwright/test';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const NOW = '2026-03-02T09:00';
const date = {
  start: '2026-03-07',
  end: '2026-03-08',
  from: '22:00',
  to: '00:00',
  showOnToday: false,
  liveActivity: false,
  remind: false,
};

const notes = noteData(
  [
    aNote('shop', { title: 'Groceries', segments: [aChecklist('list', ['✓ Milk', 'Bread ❤️'])] }),
    aNote('food', {
      title: 'Weekend shop',
      segments: [aChecklist('food', ['Bread', 'Milk', 'Apples', 'Soap'])],
    }),
    aNote('tooth', {
      dayKey: '2026-03-01',
      segments: [{ id: 'text', type: 'text', text: 'Tomorrow 3pm - dentist' }],
    }),
    aNote('pack', { pageId: 'lake', title: 'My Note', segments: [aChecklist('tent', ['Tent'])] }),
  ],
  [aPage('lake', { title: 'At the lake', date })],
);

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).last().click();

async function downloadFrom(page: Page, name: RegExp): Promise<Download> {
  const [download] = await Promise.all([page.waitForEvent('download'), press(page, name)]);
  return download;
}

const copied = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

/** The colours of an image, the most frequent first. */
const coloursOf = (page: Page, png: Buffer) =>
  page.evaluate(async (base64) => {
    const file = await (await fetch(`data:image/png;base64,${base64}`)).blob();
    const picture = await createImageBitmap(file);
    const canvas = new OffscreenCanvas(picture.width, picture.height).getContext('2d');
    canvas?.drawImage(picture, 0, 0);
    const { data } = canvas?.getImageData(0, 0, picture.width, picture.height) ?? { data: [] };
    const counts = new Map<string, number>();
    for (let at = 0; at < data.length; at += 4) {
      const colour = data.slice(at, at + 4).join();
      counts.set(colour, (counts.get(colour) ?? 0) + 1);
    }
    return [...counts].sort((a, b) => b[1] - a[1]).map(([colour]) => colour);
  }, png.toString('base64'));

const hasRed = async (page: Page, png: Buffer) =>
  (await coloursOf(page, png)).some((colour) => /^2\d\d,\d?\d,\d?\d,/.test(colour));

test('a note can be shared as an image, and copied as text', async ({ open }) => {
  const page = await open({ notes, now: NOW, desk: true });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByRole('button', { name: 'Actions for Groceries' }).press('Enter');
  await page.getByRole('menuitem', { name: 'More actions' }).press('Enter');
  await press(page, 'Send a copy…');

  const preview = page.getByRole('region', { name: 'Preview' });
  await expect(preview).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);
  // A computer without emoji gets them a moment after the start.
  await expect.poll(async () => hasRed(page, await preview.screenshot())).toBe(true);
  await press(page, /^Copy as text/);
  await expect(page.getByRole('button', { name: /^Copied/ })).toBeVisible();
  expect(await copied(page)).toBe('Groceries\n☑ Milk\n☐ Bread ❤️');

  const picture = await downloadFrom(page, /^Share image/);
  expect(picture.suggestedFilename()).toBe('Groceries.png');
  const png = await readFile(await picture.path());
  expect(await hasRed(page, png)).toBe(true);
  const [paper, ...inks] = await coloursOf(page, png);
  expect(paper).toBe('248,250,252,255');
  // The title and the ticked circle, and the words: neither styles nor text were lost on the way.
  expect(inks.slice(0, 10)).toEqual(expect.arrayContaining(['37,99,235,255', '15,17,21,255']));
});

test('emoji are drawn on a computer without an emoji font, also in the system font', async ({
  open,
}) => {
  const page = await open({ notes, now: NOW, settings: { font: 'system' } });
  const bread = page.getByText('Bread ❤️').first();
  await expect.poll(async () => hasRed(page, await bread.screenshot())).toBe(true);
});

test('Control+A copies the whole screen, and nothing of the tabs behind it', async ({ open }) => {
  const kept = { title: 'Groceries', segments: [aChecklist('list', ['Milk'])], saved: true };
  const everywhere = noteData(
    [...Object.values(notes.blocks), aNote('kept', { ...kept, dayKey: '2026-02-20' })],
    Object.values(notes.pages),
  );
  for (const desk of [true, false]) {
    const page = await open({ notes: everywhere, now: NOW, desk });
    await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
    const copyAll = async () => {
      await page.keyboard.press('Control+a');
      await page.keyboard.press('Control+c');
      return copied(page);
    };
    // Today, and the two tabs that are rendered ahead.
    await expect(page.getByRole('main', { includeHidden: true })).toHaveCount(3);
    const food = '☐ Bread\n☐ Milk\n☐ Apples\n☐ Soap';
    const shops = `Groceries\n☑ Milk\n☐ Bread ❤️\n\nWeekend shop\n${food}`;
    await expect.poll(copyAll).toBe(`Today\nMonday, 2 March 2026\n\n${shops}`);

    await page.getByRole('tab', { name: 'Saved' }).click();
    await expect.poll(copyAll).toBe('Groceries\n☐ Milk');
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await expect.poll(copyAll).toMatch(/^March 2026\nMon\nTue.*Groceries.*20 February 2026/s);
    expect(await copyAll()).not.toContain('At the lake');
    await page.getByRole('tab', { name: 'Pages' }).click();
    await expect.poll(copyAll).toContain('At the lake');
    expect(await copyAll()).not.toMatch(/Groceries|New folder/);
    await page.getByRole('button', { name: /^At the lake/ }).click();
    await expect.poll(copyAll).toMatch(/^At the lake\n.*My Note\n☐ Tent$/s);
  }
});

test('selected rows are copied with their ticks, bullets, numbers and counts', async ({ open }) => {
  const rows = (type: 'bullets' | 'numbered', ...texts: string[]) =>
    ({ id: type, type, items: texts.map((text, at) => ({ id: `${type}${at}`, text })) }) as const;
  const segments = [
    aChecklist('list', ['✓ Passport', 'Tickets']),
    rows('bullets', 'Pond', 'Swing'),
    rows('numbered', 'חלב', 'Fry'),
    { id: 'tally', type: 'tally', items: [{ id: 'ana', text: 'Ana', count: 3 }] } as const,
  ];
  const note = aNote('all', { title: 'All', segments });
  const page = await open({ now: NOW, desk: true, notes: noteData([note]) });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const copyFrom = async (first: string, last: string) => {
    const texts = [page.getByText(first, { exact: true }), page.getByText(last, { exact: true })];
    const [start, end] = await Promise.all(texts.map((text) => text.elementHandle()));
    await page.evaluate(
      ([from, to]) => {
        const ends = [from, to].map((each) => {
          return document.createTreeWalker(each as Node, NodeFilter.SHOW_TEXT).nextNode() as Text;
        });
        const [head, tail] = ends as [Text, Text];
        getSelection()?.setBaseAndExtent(head, 0, tail, tail.length);
      },
      [start, end],
    );
    await page.keyboard.press('Control+c');
    return copied(page);
  };
  const lists = '☑ Passport\n☐ Tickets\n• Pond\n• Swing\n\u200f1. חלב\n2. Fry\nAna: 3';
  await expect.poll(() => copyFrom('Passport', '3')).toBe(lists);
  expect(await copyFrom('Pond', 'Swing')).toBe('• Pond\n• Swing');
  expect(await copyFrom('Tickets', 'Tickets')).toBe('Tickets');
});

test('a page can be copied as text, and its dates added to a calendar', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/page/lake' });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await press(page, 'Share');
  await expect(page.getByRole('region', { name: 'Preview' })).toBeVisible();
  expect(await faultsOf(page)).toEqual([]);
  await press(page, /^Copy as text/);
  await expect(page.getByRole('button', { name: /^Copied as text/ })).toBeVisible();
  expect(await copied(page)).toBe(
    'AT THE LAKE\nSat 7 – Sun 8 Mar · 22:00–00:00\n\nMy Note\n☐ Tent',
  );

  const days = await downloadFrom(page, /^Add to Calendar/);
  expect(days.suggestedFilename()).toBe('At the lake.ics');
  const file = await readFile(await days.path(), 'utf8');
  // The tests' phone is an hour ahead of Greenwich.
  expect(file.match(/DT(START|END):.*/g)).toEqual([
    'DTSTART:20260307T210000Z',
    'DTEND:20260307T230000Z',
    'DTSTART:20260308T210000Z',
    'DTEND:20260308T230000Z',
  ]);
  await expect(page.getByText('Open the file to add 2 days')).toBeVisible();
  await press(page, 'OK');
  await press(page, /^Duplicate for a new date/);
  await expect(page.getByRole('button', { name: 'Create' })).toBeDisabled();
});

test('a shopping list is sorted by aisle, and Undo keeps later ticks', async ({ open }) => {
  const page = await open({ notes, now: NOW });
  const boxes = () => page.getByRole('checkbox', { name: /Bread|Apples|Soap|^Milk$/ });
  expect(await faultsOf(page)).toEqual([]);
  await press(page, 'Sort by aisle');
  await expect(page.getByRole('button', { name: 'Sort by aisle' })).toBeHidden();
  await page.getByRole('checkbox', { name: 'Soap' }).click();
  await press(page, 'Undo');
  await expect(page.getByRole('checkbox', { name: 'Soap' })).toBeChecked();
  const names = await boxes().evaluateAll((all) =>
    all.map((box) => box.getAttribute('aria-label')),
  );
  expect(names.slice(-4)).toEqual(['Bread', 'Milk', 'Apples', 'Soap']);
  await expect(page.getByRole('button', { name: 'Sort by aisle' })).toBeHidden();
});

test('a line with a day and a time can be added to the calendar', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/day/2026-03-01' });
  const offer = page.getByRole('button', { name: 'Add Dentist to Calendar, Mon 2 Mar, 15:00' });
  const event = await downloadFrom(page, /^Add Dentist/);
  expect(await readFile(await event.path(), 'utf8')).toContain('DTSTART:20260302T140000Z');
  await expect(offer).toBeHidden();
  await press(page, 'Offer again');
  await press(page, 'No thanks, not in Calendar');
  await expect(offer).toBeHidden();
});
