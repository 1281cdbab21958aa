import type { Page } from '@playwright/test';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, aText, noteData } from '@/testing/notes';
import { expect, test } from './support/test';
import { touchScreen } from './support/touchScreen';
import { compose, paste, putNoteAway } from './support/typing';

const NOW = '2026-03-02T09:00';

const noteText = (page: Page) => page.getByRole('textbox', { name: 'Note text' });
const item = (page: Page, place: number) =>
  page.getByRole('textbox', { name: `Checklist item ${place}` });

/** Today with one note on it. */
const withNote = (...segments: Segment[]) => ({
  now: NOW,
  notes: noteData([aNote('note', { segments })]),
});
const text = (words: string): Segment => ({ id: 'text', type: 'text', text: words });

/** Where a text on the screen ends. */
async function endOf(page: Page, words: string): Promise<{ x: number; y: number }> {
  await page.getByText(words).first().waitFor();
  return page.evaluate((before) => {
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    for (let node = walker.nextNode(); node; node = walker.nextNode()) {
      const at = node.textContent?.indexOf(before) ?? -1;
      if (at < 0) continue;
      const range = document.createRange();
      range.setStart(node, at + before.length - 1);
      range.setEnd(node, at + before.length);
      const { right, top, bottom } = range.getBoundingClientRect();
      return { x: right, y: (top + bottom) / 2 };
    }
    throw new Error(`“${before}” isn’t on screen`);
  }, words);
}

/** Taps a text right after these words. */
async function tapAfter(page: Page, words: string): Promise<void> {
  const place = await endOf(page, words);
  await page.mouse.click(place.x, place.y);
}

test('a typed checklist and its ticks are still there after a reload', async ({ open }) => {
  const page = await open({ now: NOW });
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Shopping');
  await page.keyboard.press('Enter');
  await page.keyboard.type('[] Milk');
  await page.keyboard.press('Enter');
  await page.keyboard.type('Bread');
  await page.keyboard.press('Escape');

  const milk = page.getByRole('checkbox', { name: 'Milk' });
  await milk.click();
  await expect(milk).toBeChecked();
  await page.clock.runFor(600);
  await page.reload();
  await expect(page.getByText('Shopping', { exact: true })).toBeVisible();
  await expect(milk).toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'Bread' })).not.toBeChecked();
});

test('a starter’s empty rows stay when the user leaves the note', async ({ open }) => {
  const page = await open({ now: NOW });
  await putNoteAway(page);
  await page.getByRole('button', { name: 'Add block' }).click();
  await page.getByRole('button', { name: 'Start from Packing list' }).click();
  await page.keyboard.type('Shirts');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('checkbox')).toHaveCount(3);

  await page.getByRole('button', { name: 'Add block' }).last().click();
  await page.getByRole('button', { name: 'Start from Day plan' }).click();
  await page.keyboard.type('Swim');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('listitem', { name: '09:00, Swim' })).toBeVisible();
});

test('the user saves a note as a starter, and deletes the starter', async ({ open }) => {
  const userStarters = Array.from({ length: 20 }, (_, n) => {
    return { id: `plan${n}`, name: `Plan ${n}`, title: '', segments: [text('Plan')] };
  });
  const page = await open({
    ...withNote(aChecklist('list', ['Milk'])),
    settings: { userStarters },
  });
  await page.getByText('Milk').click();
  await page.getByRole('textbox', { name: 'Note title' }).click();
  await page.keyboard.type('Sunday');
  await page.getByRole('button', { name: 'This note' }).click();
  await page.getByRole('button', { name: 'Save as starter' }).click();
  await expect(page.getByText('Your oldest one, “Plan 0”, made room for it.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();

  await page.getByRole('button', { name: 'Add block' }).last().click();
  const start = page.getByRole('button', { name: 'Start from Sunday' });
  await expect(start).toBeVisible();
  await page.getByRole('button', { name: 'Delete Sunday' }).click();
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(start).toHaveCount(0);
  await page.getByRole('button', { name: 'Start from To-do' }).click();
  await expect(item(page, 1)).toBeFocused();
});

test('text composed with an input method is inserted at the caret', async ({ open }) => {
  const page = await open(withNote(text('Trip to **Japan** now')));
  await tapAfter(page, 'Trip');
  await compose(page, ['´'], 'é');
  await tapAfter(page, 'Japan');
  await compose(page, ['に', 'にほ', 'にほん'], '日本');
  await compose(page, ['ㅎ', '하', '한'], '한');
  await page.keyboard.press('End');
  await page.keyboard.type('!');
  await expect(noteText(page)).toHaveText('Tripé to Japan日本한 now!');
  await page.keyboard.press('Escape');
  await expect(page.getByText('Japan日本한', { exact: true })).toHaveCSS('font-family', /SemiBold/);
});

test('right-to-left text is aligned to the right, and the arrow keys follow its direction', async ({
  open,
}) => {
  const page = await open(withNote(text('Milk'), aChecklist('list', ['Eggs'])));
  await page.getByText('Milk').click();
  await expect(noteText(page)).toHaveCSS('direction', 'ltr');
  await page.keyboard.press('Control+a');
  await page.keyboard.type('חלב 3%');
  await expect(noteText(page)).toHaveCSS('direction', 'rtl');
  await page.keyboard.press('ArrowRight');
  await expect(noteText(page)).toBeFocused();
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('ArrowLeft');
  await expect(item(page, 1)).toBeFocused();
  await page.keyboard.press('Control+a');
  await page.keyboard.type('ביצים');
  await page.keyboard.press('Enter');
  await expect(item(page, 2)).toHaveCSS('text-align', 'right');
});

test('right-to-left text uses the system font, also where it is bold', async ({ open }) => {
  const page = await open(withNote(text('לקנות **חלב** היום')));
  const words = page.getByText('לקנות');
  const milk = page.getByText('חלב', { exact: true });
  for (const isWritten of [false, true]) {
    if (isWritten) await words.click();
    await expect(noteText(page)).toHaveCount(Number(isWritten));
    await expect(words.last()).toHaveCSS('font-family', /^sans-serif/);
    await expect(milk).toHaveCSS('font-family', /^sans-serif/);
    await expect(milk).toHaveCSS('font-weight', '600');
  }
});

test('a tap on a text sets the caret there, also after inline code', async ({ open }) => {
  const list = aChecklist('list', ['Milk and bread']);
  const page = await open(withNote(text('Ring `0042` and `0043` before noon'), list));
  await tapAfter(page, 'bef');
  await page.keyboard.type('|');
  await expect(noteText(page)).toHaveText('Ring 0042 and 0043 bef|ore noon');
  await page.keyboard.press('Escape');
  await expect(noteText(page)).toHaveCount(0);
  await tapAfter(page, 'Milk and b');
  await page.keyboard.type('|');
  await expect(item(page, 1)).toHaveText('Milk and b|read');
});

test('a tap on a title sets the caret there', async ({ open }) => {
  const page = await open({
    now: NOW,
    notes: noteData([aNote('ana', { title: 'Call Ana today' })]),
  });
  await tapAfter(page, 'Call Ana');
  await page.keyboard.type(' B');
  await expect(page.getByRole('textbox', { name: 'Note title' })).toHaveText('Call Ana B today');
});

test('a double click selects the word, also if the first click has scrolled it from behind the writing bar', async ({
  open,
}) => {
  const order = Array.from({ length: 14 }, (_, place) => `Board ${place}`);
  const calls = ['Anna', 'Bert', 'Cora'].map((name) =>
    aNote(name, { title: name, segments: [aText(`${name}0`, `Ring ${name} about the door`)] }),
  );
  const list = aNote('order', { segments: [aChecklist('list', order)] });
  const page = await open({ now: NOW, desk: true, notes: noteData([list, ...calls]) });
  const words = page.getByText('Ring Anna about');
  await words.waitFor();
  const { x, y } = await endOf(page, 'Ring An');
  await page.setViewportSize({ width: 1280, height: Math.round(y + 30) });
  await page.mouse.click(x, y);
  await expect(noteText(page)).toBeFocused();
  // Until the column has scrolled.
  await expect.poll(async () => (await noteText(page).boundingBox())?.y).toBeLessThan(y - 40);
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  await page.keyboard.type('Hanna');
  await expect(noteText(page)).toHaveText('Ring Hanna about the door');
});

test('Return, Backspace and the arrow keys work across the items of a list', async ({ open }) => {
  const bullets = { ...aChecklist('other', ['Soap']), type: 'bullets' } as const;
  const page = await open(withNote(aChecklist('list', ['Milk and bread', 'Eggs']), bullets));
  await tapAfter(page, 'Milk');
  await page.keyboard.press('Enter');
  await expect(item(page, 2)).toBeFocused();
  await expect(item(page, 2)).toHaveText(' and bread');
  await page.keyboard.press('Backspace');
  await expect(item(page, 1)).toHaveText('Milk and bread');
  await page.keyboard.press('End');
  await page.keyboard.press('Delete');
  await expect(item(page, 1)).toHaveText('Milk and breadEggs');
  await page.keyboard.press('Enter');
  await expect(item(page, 2)).toHaveText('Eggs');
  await page.keyboard.press('End');
  // The next list stays one of its own.
  await page.keyboard.press('Delete');
  await expect(item(page, 2)).toBeFocused();
  await page.keyboard.press('Home');
  await page.keyboard.press('ArrowLeft');

  await page.keyboard.press('ArrowRight');
  await page.keyboard.type('Six ');
  await expect(item(page, 2)).toHaveText('Six Eggs');
  await page.keyboard.press('ArrowUp');
  await page.keyboard.type('|');
  await expect(item(page, 1)).toHaveText('Milk| and bread');

  await page.keyboard.press('Alt+ArrowDown');
  await expect(item(page, 2)).toHaveText('Milk| and bread');
  await expect(
    page.getByRole('status').getByText('Checklist item 2', { exact: true }),
  ).toBeAttached();
  await page.keyboard.type('|');
  await expect(item(page, 2)).toHaveText('Milk|| and bread');
  await page.keyboard.press('End');
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(noteText(page)).toBeFocused();
  await page.keyboard.press('Backspace');
  await expect(item(page, 2)).toBeFocused();
});

test('pressing Return twice adds two rows, and holding it down adds one', async ({ open }) => {
  const page = await open(withNote(aChecklist('list', ['Milk'])));
  const items = page.getByRole('textbox', { name: /^Checklist item/ });
  await page.getByText('Milk').click();
  await page.keyboard.press('Home');
  // Each puts an empty row above, and the caret stays where it is.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(items).toHaveText(['', '', 'Milk']);
  for (let i = 0; i < 5; i += 1) await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await page.keyboard.type('Oat ');
  await expect(items).toHaveText(['', '', '', 'Oat Milk']);
});

test('typing 1., [x] or a time adds rows to numbered lists, checklists and timelines', async ({
  open,
}) => {
  const page = await open({ now: NOW });
  const write = async (...lines: string[]) => {
    for (const line of lines) {
      await page.keyboard.type(line);
      await page.keyboard.press('Enter');
    }
  };
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await write('1. sweep', '2. vacuum', '3. mop', '', '[x] milk', '[ ] bread', '- eggs');
  await expect(page.getByRole('textbox', { name: /^List item/ })).toHaveText([
    'sweep',
    'vacuum',
    'mop',
  ]);
  await expect(page.getByRole('textbox', { name: /^Checklist item/ })).toHaveText([
    'milk',
    'bread',
    'eggs',
    '',
  ]);
  await expect(page.getByRole('checkbox', { name: 'milk' })).toBeChecked();
  await expect(page.getByRole('checkbox', { name: 'bread' })).not.toBeChecked();

  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Add timeline' }).click();
  await write('16:00 gym', '19:00 dinner');
  await expect(page.getByRole('textbox', { name: /^Time for row/ })).toHaveText([
    '16:00',
    '19:00',
    '',
  ]);
  await expect(page.getByRole('textbox', { name: /^Timeline row/ })).toHaveText([
    'gym',
    'dinner',
    '',
  ]);
});

test('text that a program inserts goes into the row with the caret', async ({ open }) => {
  const page = await open(withNote(aChecklist('list', ['Milk'])));
  await page.getByText('Milk').click();
  await page.keyboard.press('End');
  for (const words of ['Äpfel', 'Öl', 'Übermorgen mehr']) {
    await page.keyboard.press('Enter');
    await page.keyboard.type('- ');
    await page.keyboard.insertText(words);
    await page.keyboard.type('!');
  }
  await expect(page.getByRole('textbox', { name: /^Checklist item/ })).toHaveText([
    'Milk',
    'Äpfel!',
    'Öl!',
    'Übermorgen mehr!',
  ]);
});

test('text that a program inserts right after a dash goes into the new list', async ({ open }) => {
  const page = await open(withNote(text('Ideas')));
  await tapAfter(page, 'Ideas');
  await page.keyboard.press('Enter');
  await page.keyboard.type('-');
  // In the same frame as the space.
  await Promise.all([page.keyboard.press(' '), page.keyboard.insertText('Äpfel')]);
  await page.keyboard.type(' und Öl');
  await expect(page.getByRole('textbox', { name: 'List item 1' })).toHaveText('Äpfel und Öl');
});

test('a tap on a row far down a long list sets the caret there', async ({ open }) => {
  const things = Array.from({ length: 300 }, (_, place) => `Thing ${place}.`);
  const page = await open(withNote(aChecklist('list', things)));
  await page.getByText('Thing 0.').click();
  await page.getByText('Thing 200.').click();
  await expect(item(page, 201)).toBeFocused();
  await page.keyboard.press('End');
  await page.keyboard.type('!');
  await expect(item(page, 201)).toHaveText('Thing 200.!');
});

test('a long list only has text fields for the rows near the screen', async ({ open }) => {
  const things = Array.from({ length: 300 }, (_, place) => `Thing ${place}.`);
  const page = await open(withNote(aChecklist('list', things)));
  await page.getByText('Thing 0.').click();
  await expect(item(page, 15)).toBeVisible();
  await page.getByText('Thing 150.').scrollIntoViewIfNeeded();
  await expect(item(page, 151)).toBeVisible();
  expect(await page.getByRole('textbox').count()).toBeLessThan(150);
  await expect(page.getByText(/^Thing \d+\.$/)).toHaveCount(300);

  await item(page, 151).click();
  await page.keyboard.press('End');
  await paste(item(page, 151), `\n${'More\n'.repeat(200)}The last`);
  await page.keyboard.type(' of them');
  await expect(item(page, 352)).toHaveText('The last of them');
  expect(await page.getByRole('textbox').count()).toBeLessThan(200);
});

test('underscores and asterisks in passwords, dial codes and links don’t style the text', async ({
  open,
}) => {
  const page = await open({ now: NOW });
  const words = 'Wifi _Gast_2024, divert with *21#, stop with *22#. https://youtu.be/_Zk8-x_Q2ab';
  await expect(noteText(page)).toBeFocused();
  await page.keyboard.type(words);
  await expect(noteText(page)).toHaveText(words);
  for (let letter = 0; letter < 4; letter += 1) await page.keyboard.press('Shift+ArrowLeft');
  await page.keyboard.press('Control+i');
  await expect(noteText(page).locator('[data-style=italic]')).toHaveText('Q2ab');
  await expect(noteText(page)).toHaveText(words);
  await page.keyboard.press('Control+i');
  await expect(noteText(page).locator('[data-style]')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('link', { name: 'youtu.be' })).toHaveAttribute(
    'href',
    /_Zk8-x_Q2ab$/,
  );
  await expect(page.getByText('Wifi _Gast_2024, divert with *21#, stop with *22#.')).toBeVisible();
});

test('Undo and Redo go through typing and formatting in order', async ({ open }) => {
  const page = await open(withNote(text('Ideas')));
  await tapAfter(page, 'Ideas');
  await page.keyboard.press('Enter');
  await page.keyboard.type('- ');
  await page.keyboard.type('Pond');
  const first = page.getByRole('textbox', { name: 'List item 1' });
  await expect(first).toHaveText('Pond');

  await page.keyboard.press('Control+z');
  await expect(first).toHaveText('');
  await page.keyboard.press('Control+z');
  await expect(noteText(page)).toHaveText('Ideas\n- ', { useInnerText: true });
  await page.keyboard.press('Control+Shift+z');
  await page.keyboard.press('Control+Shift+z');
  await expect(first).toHaveText('Pond');
  await page.keyboard.type('!');
  await expect(first).toHaveText('Pond!');
});

test('one Undo brings back a word that the user has dragged', async ({ open }) => {
  const page = await open({ ...withNote(text('Buy milk and bread')), desk: true });
  await tapAfter(page, 'bread');
  const milk = await endOf(page, 'Buy milk');
  await page.mouse.dblclick(milk.x - 10, milk.y);
  const start = await endOf(page, 'B');
  await page.mouse.move(milk.x - 10, milk.y);
  await page.mouse.down();
  await page.mouse.move(start.x - 20, start.y, { steps: 5 });
  await page.mouse.move(start.x - 8, start.y);
  await page.mouse.up();
  await expect(noteText(page)).toHaveText(/^milk ?Buy +and bread$/);
  await page.keyboard.press('Control+z');
  await expect(noteText(page)).toHaveText('Buy milk and bread');
});

test('Undo also works outside of text fields, for ticks, removed segments and deleted notes', async ({
  open,
}) => {
  const link: Segment = { id: 'link', type: 'link', url: 'example.com' };
  const page = await open({
    ...withNote(text('Buy'), aChecklist('list', ['Milk']), link),
    desk: true,
  });
  const milk = page.getByRole('checkbox', { name: 'Milk' });
  await tapAfter(page, 'Buy');
  await page.keyboard.type(' now');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  await expect(milk).toBeChecked();
  await page.keyboard.press('Control+z');
  await expect(milk).not.toBeChecked();
  await expect(noteText(page)).toHaveText('Buy now');

  // Press it twice, before the next field has the focus.
  await page.getByRole('button', { name: 'More blocks' }).click();
  await page.getByRole('button', { name: 'Add Tally' }).click();
  await expect(page.getByRole('textbox', { name: 'Tally row 1' })).toBeFocused();
  await page.keyboard.press('Control+z');
  await page.keyboard.press('Control+z');
  await page.keyboard.type('!');
  await expect(noteText(page)).toHaveText('Buy!');

  await page.getByRole('button', { name: 'Remove link' }).click();
  await expect(page.getByRole('textbox', { name: 'Link' })).toHaveCount(0);
  await expect(item(page, 1)).toBeFocused();
  await page.keyboard.press('Escape');

  await page.getByRole('button', { name: 'Actions for Buy!' }).press('Enter');
  await page.getByRole('menuitem', { name: 'Delete' }).press('Enter');
  await expect(milk).toBeHidden();
  await page.keyboard.press('Control+z');
  await expect(milk).toBeVisible();
});

test('a row that gets the focus right after Done can be edited', async ({ open }) => {
  const page = await open(withNote(aChecklist('list', ['Milk', 'Bread'])));
  await page.getByText('Milk').click();
  await expect(item(page, 2)).toBeVisible();
  await page.clock.runFor(500);
  await item(page, 2).evaluate(async (field) => {
    const done = [...document.querySelectorAll('[role="button"]')].find(
      ({ textContent }) => textContent === 'Done',
    );
    (done as HTMLElement).click();
    // Now the editor has left the note, but its rows are still text fields.
    await Promise.resolve();
    (field as HTMLElement).focus();
  });
  await page.clock.runFor(500);
  await page.keyboard.press('End');
  await page.keyboard.type('!');
  await expect(item(page, 2)).toHaveText('Bread!');
  await page.keyboard.press('Escape');
  await page.clock.runFor(500);
  await expect(page.getByRole('checkbox', { name: 'Bread!' })).toBeVisible();
  await expect(item(page, 2)).toBeHidden();
});

test('the toolbar appears when the user opens a note right after leaving another', async ({
  open,
}) => {
  const notes = noteData([
    aNote('a', { segments: [text('Ana')] }),
    aNote('b', { segments: [text('Ben')] }),
  ]);
  const page = await open({ now: NOW, notes });
  const bar = page.getByRole('toolbar');
  await page.getByText('Ana').click();
  await page.clock.runFor(300);
  await page.getByRole('heading', { name: 'Today' }).click();
  await page.clock.runFor(200);
  await page.getByText('Ben').click();
  await expect(bar).toBeVisible();
});

test('text is pasted without its formatting, however long it is', async ({ open }) => {
  const page = await open(withNote(text('Start. End.')));
  await tapAfter(page, 'Start.');
  const lines = Array.from({ length: 2000 }, (_, place) => `Line ${place} 👨‍👩‍👧`);
  await paste(noteText(page), lines.join('\r\n'));
  await page.keyboard.type('|');
  await page.keyboard.press('Escape');
  await expect(noteText(page)).toHaveCount(0);
  const read = page.getByText(/^Start\.Line 0/);
  expect((await read.innerText()) === `Start.${lines.join('\n')}| End.`).toBe(true);
});

test('words that are cut keep their styles where they are pasted', async ({ open }) => {
  const list = aChecklist('list', ['Eggs']);
  const page = await open(withNote(text('Ring **Ana** or ~~Ben~~ now'), list));
  await tapAfter(page, 'now');
  await page.keyboard.press('Control+a');
  await page.keyboard.press('Control+x');
  await expect(noteText(page)).toHaveText('');
  await page.getByRole('textbox', { name: 'Checklist item 1' }).click();
  await page.keyboard.press('Home');
  await page.keyboard.press('Control+v');
  await expect(item(page, 1)).toHaveText('Ring Ana or Ben nowEggs');
  await expect(item(page, 1).getByText('Ana')).toHaveCSS('font-family', /SemiBold/);
  await expect(item(page, 1).getByText('Ben')).toHaveCSS('text-decoration', /line-through/);

  // A title has no styles.
  await page.getByRole('textbox', { name: 'Note title' }).click();
  await page.keyboard.press('Control+v');
  await expect(page.getByRole('textbox', { name: 'Note title' })).toHaveText('Ring Ana or Ben now');
});

test('each line pasted into a list becomes an item, and one Undo removes them all', async ({
  open,
}) => {
  const page = await open(withNote(aChecklist('list', ['Milk', 'Eggs'])));
  const items = page.getByRole('textbox', { name: /^Checklist item/ });
  await tapAfter(page, 'Milk');
  await page.keyboard.press('Enter');
  await paste(item(page, 2), '- Jam\r\n\r\n- Tea\r\n');
  await expect(items).toHaveText(['Milk', 'Jam', 'Tea', 'Eggs']);
  await expect(item(page, 3)).toBeFocused();
  await page.keyboard.press('Control+z');
  await expect(items).toHaveText(['Milk', '', 'Eggs']);

  await item(page, 1).click();
  await page.keyboard.press('Home');
  await paste(item(page, 1), 'Mango\nJam and ');
  await page.keyboard.type('more ');
  await expect(items).toHaveText(['Mango', 'Jam and more Milk', '', 'Eggs']);
});

test('buttons leave the caret where it is; leaving the note ends the edit', async ({ open }) => {
  const page = await open(withNote(text('Call Anna'), aChecklist('list', ['Milk'])));
  await tapAfter(page, 'Anna');
  await page.getByRole('button', { name: 'Formatting' }).click();
  await page.getByRole('button', { name: 'Bold' }).click();
  await page.getByRole('checkbox', { name: 'Milk' }).click();
  await page.keyboard.type('!');
  await expect(noteText(page)).toHaveText('Call Anna!');

  await page.keyboard.press('ArrowLeft');
  await page.getByRole('button', { name: 'Hide formatting' }).click();
  await page.getByRole('button', { name: 'More blocks' }).click();
  await page.getByRole('button', { name: 'Close blocks' }).click();
  await page.keyboard.type('?');
  await expect(noteText(page)).toHaveText('Call Anna?!');

  // The Tab key moves to the checkbox without leaving the note.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  await page.clock.runFor(400);
  await expect(noteText(page)).toBeVisible();

  await page.getByRole('heading', { name: 'Today' }).click();
  await expect(noteText(page)).toHaveCount(0);
  await expect(page.getByText('Anna?!')).toBeVisible();
});

test('the toolbar can be reached and used by keyboard alone', async ({ open }) => {
  const notes = noteData([
    aNote('a', { title: 'Call', segments: [text('Ask Ana today'), aChecklist('list', ['Milk'])] }),
    aNote('b', { title: 'Trip' }),
  ]);
  const page = await open({ now: NOW, notes, desk: true });
  const { keyboard } = page;
  const bar = page.getByRole('toolbar', { name: 'Writing' });
  const button = (name: string) => bar.getByRole('button', { name });
  await tapAfter(page, 'Ana');
  await keyboard.press('Control+Shift+ArrowLeft');
  await bar.waitFor();
  await keyboard.press('Alt+F10');
  await expect(button('Formatting')).toBeFocused();
  await keyboard.press('Enter');
  await keyboard.press('Tab');
  await keyboard.press('Enter');
  await expect(noteText(page)).toBeFocused();
  await expect(noteText(page).getByText('Ana', { exact: true })).toHaveCSS(
    'background-color',
    /^rgb/,
  );

  // In the tab order, the toolbar comes after the note's last control and before the next note.
  await keyboard.press('Tab');
  await keyboard.press('Tab');
  await expect(item(page, 1)).toBeFocused();
  await keyboard.press('Tab');
  await expect(button('Hide formatting')).toBeFocused();
  await keyboard.press('Shift+Tab');
  await expect(item(page, 1)).toBeFocused();

  // What a user types after the Tab key isn't lost, as when they meant to align words.
  const words = await item(page, 1).innerText();
  await keyboard.press('End');
  await keyboard.press('Tab');
  await keyboard.type('24 mm');
  await expect(item(page, 1)).toHaveText(`${words}24 mm`);
  await button('Done').focus();
  await keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Add block' }).first()).toBeFocused();
  await expect(bar).toHaveCount(0);
});

test('one note at a time shows its swipe actions, and none while the user writes', async ({
  open,
}) => {
  const notes = noteData([
    aNote('a', { segments: [text('Ask Ana')] }),
    aNote('b', { segments: [text('Ask Ben')] }),
  ]);
  const page = await open({ now: NOW, notes });
  const touch = await touchScreen(page);
  const swipe = async (words: string) => {
    const { y = 0 } = (await page.getByText(words).boundingBox()) ?? {};
    await touch('touchStart', { x: 250, y: y + 8 });
    for (let x = 240; x >= 120; x -= 10) await touch('touchMove', { x, y: y + 8 });
    await touch('touchEnd');
  };
  const remove = page.getByRole('button', { name: 'Delete note' });
  await swipe('Ask Ana');
  await expect(remove).toHaveCount(1);
  await swipe('Ask Ben');
  await expect(remove).toHaveCount(1);
  await page.getByText('Ask Ana').click();
  await expect(noteText(page)).toBeFocused();
  await expect(remove).toHaveCount(0);
});

test('a note is pinned, moved, written and deleted by keyboard alone', async ({ open }) => {
  const notes = noteData([
    aNote('a', { title: 'Groceries', segments: [aChecklist('list', ['Milk'])] }),
    aNote('b', { title: 'Call', segments: [text('Ask Ana')] }),
  ]);
  const page = await open({ now: NOW, notes });
  const choose = async (title: string, action: string) => {
    await page.getByRole('button', { name: `Actions for ${title}` }).press('Enter');
    await page.getByRole('menuitem', { name: action }).press('Enter');
  };
  const titles = page.getByRole('heading').filter({ hasText: /./ });
  await choose('Call', 'Move up');
  await expect(titles).toHaveText(['Today', 'Call', 'Groceries']);
  const told = page.getByRole('status');
  await expect(told.getByText('Moved up', { exact: true })).toBeAttached();
  await choose('Call', 'Save');
  await expect(told.getByText('Saved', { exact: true })).toBeAttached();

  // The focus returns to this button when Undo disappears.
  const next = page.getByRole('button', { name: 'Actions for Groceries' });
  await choose('Call', 'Delete');
  await expect(next).toBeFocused();
  await page.getByRole('button', { name: 'Undo' }).press('Enter');
  await expect(titles).toHaveText(['Today', 'Call', 'Groceries']);
  await expect(next).toBeFocused();
  await choose('Groceries', 'Pin to Today');
  await expect(titles).toHaveText(['Today', 'Groceries', 'Call']);

  await choose('Call', 'Edit');
  await expect(noteText(page)).toBeFocused();
  await page.keyboard.type(' now');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Actions for Call' })).toBeFocused();
  await expect(page.getByText('Ask Ana now')).toBeVisible();

  await choose('Call', 'Delete');
  await expect(page.getByText('Ask Ana now')).toBeHidden();
  await page.getByRole('button', { name: 'Undo' }).press('Enter');
  await expect(page.getByText('Ask Ana now')).toBeVisible();
  await expect(told).toContainText('Undone');
  await expect(page.getByRole('main')).toBeFocused();
});

test('Focus Mode leaves only the note that is being written', async ({ open }) => {
  const notes = noteData([
    aNote('a', { title: 'Letter', segments: [aText('at', 'Dear Ana')] }),
    aNote('b', { title: 'Other', segments: [aText('bt', 'Something else')] }),
  ]);
  const page = await open({ notes, settings: { focusMode: true }, now: '2026-03-02T09:00' });
  await page.getByText('Dear Ana').click();
  const others = ['Something else', /Monday,? 2 March 2026/].map((words) => page.getByText(words));
  for (const other of others) await expect(other).toBeHidden();
  await expect(page.getByRole('button', { name: 'Add block' })).toHaveCount(0);
  await page.keyboard.type('!');
  await page.keyboard.press('Escape');
  for (const other of others) await expect(other).toBeVisible();
  await expect(page.getByText('Dear Ana!')).toBeVisible();
});

test('an emoji inserted in two halves stays whole, and a single half is left out', async ({
  open,
}) => {
  const page = await open({ now: NOW });
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  const insert = (text: string) =>
    page.evaluate((typed) => document.execCommand('insertText', false, typed), text);
  await insert('Sun');
  for (const half of ['\ud83d', '\ude00']) {
    await insert(half);
    // The note is rendered between the two.
    await page.clock.runFor(100);
  }
  await insert(' and moon\ud83d');
  await page.keyboard.press('Escape');
  await expect(page.getByText('Sun😀 and moon', { exact: true })).toBeVisible();
});

test('writing on Today scrolls no other tab', async ({ open }) => {
  const days = Array.from({ length: 30 }, (_, index) =>
    aNote(`n${index}`, {
      dayKey: index < 15 ? '2026-03-02' : `2026-02-${index - 5}`,
      segments: [text(`Line ${index}.`)],
    }),
  );
  const page = await open({ now: NOW, notes: noteData(days) });
  // The other tabs are rendered in advance.
  await expect(page.getByRole('main', { includeHidden: true })).toHaveCount(3);
  await page.getByText('Line 14.').click();
  // The column follows the caret down.
  await page.keyboard.type('\n'.repeat(40));
  await page.clock.runFor(1000);
  await page.keyboard.type('Low on the screen');
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(page.getByText('Line 29.')).toBeVisible();
  const column = page.getByRole('main').filter({ hasText: 'Line 29.' });
  expect(await column.evaluate(({ scrollTop }) => scrollTop)).toBe(0);
});
