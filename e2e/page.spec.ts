import type { Page } from '@playwright/test';
import { insertBlock } from '@/model/notes/noteOperations';
import { aChecklist, aNote, aPage, aPageDate, aShare, aText, noteData } from '@/testing/notes';
import { faultsOf } from './support/faultsOf';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';

const NOW = '2026-03-02T09:00';

const date = aPageDate('2026-03-07');
const shared = aShare({ mine: false, role: 'view', from: 'Ana' });

const notes = noteData(
  [
    aNote('pack', {
      pageId: 'lake',
      title: 'Packing',
      segments: [aChecklist('list', ['Tent', '✓ Stove', '✓ Map'])],
    }),
    aNote('ferry', { pageId: 'new', title: 'Ferry', segments: [aText('t', 'At 9:40')] }),
    aNote('scene', { pageId: 'read', title: 'Scene 2' }),
    aNote('code', { pageId: 'codes', saved: true, segments: [aText('c', 'Front door 4711')] }),
  ],
  [
    aPage('lake', { title: 'At the lake', emoji: '📝', tags: ['Summer'], date }),
    aPage('new'),
    aPage('empty'),
    aPage('read', { title: 'To read', shared }),
    aPage('codes', { title: 'Codes', locked: true }),
  ],
);

const title = (page: Page) => page.getByRole('textbox', { name: 'Page title' });
const secret = (page: Page) => page.getByText('Front door 4711');

test('a locked page opens once the user confirms, and locks when they leave the window', async ({
  open,
}) => {
  const withToday = insertBlock(notes, aNote('call', { title: 'Call' }));
  const page = await open({ notes: withToday, now: NOW, route: '/page/codes' });
  await page.getByRole('button', { name: 'Cancel' }).click();
  await expect(page.getByText('Didn’t unlock. Tap to try again.')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Page options' })).toBeHidden();
  await expect(secret(page)).toBeHidden();

  await page.getByRole('button', { name: 'Unlock' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await secret(page).click();
  await page.keyboard.type('!');
  await setHidden(page, true);
  await setHidden(page, false);
  await expect(page.getByRole('heading', { name: 'This page is locked' })).toBeVisible();
  await expect(page.getByText('4711')).toBeHidden();

  const sheets = [
    '/note-menu?blockId=code',
    '/page-options?id=codes',
    '/page-folder?id=codes',
    '/page-date?id=codes',
    '/send-copy?id=codes',
    '/share-card?id=code',
  ];
  for (const route of sheets) {
    await page.goto(new URL(route, page.url()).href);
    await expect(page).toHaveURL(/\/$/);
    await expect(page.getByRole('tab', { name: 'Today' }).first()).toBeVisible();
  }
  await page.getByRole('tab', { name: 'Saved' }).first().click();
  await expect(page.getByText('4711')).toBeHidden();
});

test('typing a page title can be undone, and Return leads to the first note', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/page/new' });
  await expect(page.getByRole('button', { name: 'Call it Ferry' })).toBeVisible();
  await title(page).click();
  await page.keyboard.type('Norway');
  await expect(page.getByRole('button', { name: 'Call it Ferry' })).toBeHidden();
  await page.keyboard.press('Control+z');
  await expect(title(page)).toHaveText('');
  await page.keyboard.press('Control+Shift+z');
  await expect(title(page)).toHaveText('Norway');

  await page.keyboard.press('Enter');
  await page.keyboard.type('. Bring cash');
  await expect(page.getByRole('textbox', { name: 'Note text' })).toHaveText('At 9:40. Bring cash');
  await title(page).click();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeHidden();
});

test('on a new page, Return leads from the title and the subtitle to the first note', async ({
  open,
}) => {
  const page = await open({ notes, now: NOW, route: '/page/empty' });
  await title(page).click();
  await page.keyboard.type('Norway');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Bring cash');
  await page.getByRole('textbox', { name: 'Subtitle' }).click();
  await page.keyboard.type('With Ann');
  await page.keyboard.press('Enter');
  await page.keyboard.type(' and cards');
  await expect(page.getByText('Bring cash and cards')).toBeVisible();
});

test('going back in the browser saves the last letter', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/pages' });
  await page.keyboard.press('Control+Alt+Shift+n');
  await expect(title(page)).toBeFocused();
  await page.keyboard.type('Norway');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Bring cas');
  await page.evaluate(() => {
    document.execCommand('insertText', false, 'h');
    history.back();
  });
  await page.getByRole('button', { name: /^Norway/ }).click();
  await expect(page.getByText('Bring cash', { exact: true })).toBeVisible();
});

test('an empty page is deleted when the user leaves it', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/page/empty' });
  await page.getByRole('button', { name: 'Start from Blank Page' }).click();
  await expect(title(page)).toBeFocused();
  await page.getByRole('link', { name: /, back$/ }).click();
  await expect(title(page)).toBeHidden();
  await page.clock.runFor(600);
  await page.goto(new URL('/page/empty', page.url()).href);
  await expect(page).toHaveURL(/\/pages\b/);

  const other = await open({ notes, now: NOW, route: '/page/empty' });
  await expect(title(other)).toBeVisible();
  await other.getByRole('tab', { name: 'Today' }).click();
  await expect(other).not.toHaveURL(/page/);
  await other.reload();
  await expect(other.getByRole('heading', { name: 'Today' })).toBeVisible();
  await other.goto(new URL('/page/empty', other.url()).href);
  await expect(other).toHaveURL(/\/pages\b/);
});

test('the page options change colour, tags and folder, and duplicate the page with nothing ticked', async ({
  open,
}) => {
  // Its copy opens among the pages, whichever tab the page itself is shown in.
  const page = await open({ notes, now: NOW, route: '/(tabs)/(today)/page/lake' });
  // `getByRole` also finds the inert screens behind the one in front.
  const options = () => page.locator('[aria-label="Page options"]:not([inert] *)').click();
  await options();
  await page.getByRole('radio', { name: 'Lavender' }).click();
  await expect(page.getByText('Lavender')).toBeVisible();
  await page.getByRole('textbox', { name: 'Add a tag' }).click();
  await page.keyboard.type('Sun, Sea\n');
  await expect(page.getByRole('button', { name: 'Sun, remove tag' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Sea, remove tag' })).toBeVisible();
  await page.getByRole('button', { name: /^Folder/ }).click();
  await page.getByRole('textbox', { name: 'New folder name' }).fill('Trips');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Done' }).last().click();
  await expect(page.getByRole('button', { name: /^Folder.*Trips/ })).toBeVisible();
  await page.getByRole('button', { name: /Reset checklists/ }).click();
  await expect(page.getByText('Nothing is ticked')).toBeVisible();
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(page.getByText('Untick all 2 items')).toBeVisible();

  await page.getByRole('button', { name: /^Duplicate Checklists/ }).click();
  const copy = title(page).filter({ hasText: 'At the lake copy', visible: true });
  await expect(copy).toBeVisible();
  await expect(page.getByRole('checkbox', { name: 'Map', checked: false })).toBeVisible();

  await options();
  await page.getByRole('button', { name: 'Delete page' }).click();
  await page.getByRole('button', { name: 'Delete Page', exact: true }).click();
  await expect(copy).toBeHidden();
  await expect(page).toHaveURL(/\/pages\b/);
});

test('Undo brings back the only note of an untitled page with its page, after it was emptied and left', async ({
  open,
}) => {
  const ferry = aNote('ferry', { pageId: 'new', segments: [aText('t', 'At 9:40')] });
  const untitled = noteData([ferry], [aPage('new')]);
  const page = await open({ notes: untitled, now: NOW, route: '/page/new' });
  await page.getByText('At 9:40').click();
  await page.getByRole('textbox', { name: 'Note text' }).fill('');
  await page.getByRole('link', { name: /, back$/ }).click();
  await expect(page).toHaveURL(/\/pages\b/);
  await page.getByRole('button', { name: 'Undo' }).click();
  await page.getByRole('button', { name: /^Untitled page/ }).click();
  await expect(page.getByText('At 9:40')).toBeVisible();
});

test('a deleted page closes in every tab', async ({ open }) => {
  const page = await open({ notes, now: NOW, route: '/(tabs)/(today)/page/lake' });
  const tab = (name: string) => page.getByRole('tab', { name }).first().click();
  await expect(title(page)).toHaveText('At the lake');
  await tab('Pages');
  await page.getByRole('button', { name: /^At the lake/ }).click();
  await page.locator('[aria-label="Page options"]:not([inert] *)').click();
  await page.getByRole('button', { name: 'Delete page' }).click();
  await page.getByRole('button', { name: 'Delete Page', exact: true }).click();
  await expect(page).toHaveURL(/\/pages\b/);
  await tab('Today');
  await expect(page.getByRole('button', { name: 'Start typing' })).toBeVisible();
  await expect(page).not.toHaveURL(/page/);
});

for (const dark of [false, true]) {
  test(`all kinds of pages have no accessibility faults, ${dark ? 'dark' : 'light'}`, async ({
    open,
  }) => {
    const page = await open({ notes, now: NOW, dark, route: '/page/lake' });
    await page.setViewportSize({ width: 390, height: 2000 });
    for (const id of ['lake', 'new', 'empty', 'read', 'codes']) {
      await page.goto(new URL(`/page/${id}`, page.url()).href);
      if (id === 'codes') await page.getByRole('button', { name: 'Cancel' }).click();
      else await page.getByText('min read').or(page.getByText('START FROM')).waitFor();
      expect(await faultsOf(page)).toEqual([]);
    }
    await page.goto(new URL('/page-options?id=lake', page.url()).href);
    await page.getByText('Lock page').waitFor();
    expect(await faultsOf(page)).toEqual([]);
  });
}

test('on a large screen, the focus is in the title of a new page, and then in its first note', async ({
  open,
}) => {
  const page = await open({ notes, now: NOW, route: '/pages', desk: true });
  const addPage = async (start: string) => {
    await page.getByRole('button', { name: 'Add a page' }).click();
    await page.getByRole('menuitem', { name: 'New page' }).click();
    await expect(title(page)).toBeFocused();
    return page.getByRole('button', { name: `Start from ${start}` });
  };
  const blank = await addPage('Blank Page');
  await page.keyboard.type('Quotes');
  await blank.click();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Logo for Ana');
  await page.keyboard.press('Escape');
  await expect(title(page)).toHaveText('Quotes');
  await expect(page.getByText('Logo for Ana')).toBeVisible();
  await page.getByRole('link', { name: 'Pages, back' }).click();

  await (await addPage('Client brief')).click();
  await expect(title(page)).toBeFocused();
  await page.keyboard.type('Van lettering');
  await expect(title(page)).toHaveText('Van lettering');
});
