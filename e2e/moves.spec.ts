import type { Locator, Page } from '@playwright/test';
import { aChecklist, aNote, aPage, aShare, aText, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const NOW = '2026-03-02T09:00';
const row = (id: string, label: string, words: string) => ({ id, label, text: words });
const weekend = {
  start: '2026-03-06',
  end: '2026-03-08',
  showOnToday: false,
  liveActivity: false,
  remind: false,
};

const notes = noteData(
  [
    aNote('call', { title: 'Call', segments: [aText('ana', 'Ask Ana about Friday')] }),
    aNote('milk', { title: 'Groceries', segments: [aChecklist('shop', ['Milk'])] }),
    aNote('pack', {
      pageId: 'lake',
      title: 'Packing',
      segments: [aChecklist('list', ['Tent', '✓ Stove'])],
    }),
    aNote('plan', {
      pageId: 'lake',
      title: 'Plan',
      segments: [
        {
          id: 'rows',
          type: 'timeline',
          items: [row('a', 'Fri 6', 'Drive'), row('b', 'Night', '')],
        },
      ],
    }),
    aNote('stub', { movedTo: 'lake' }),
    aNote('code', { pageId: 'codes', segments: [aText('c', 'Front door 4711')] }),
  ],
  [
    aPage('lake', { title: 'At the lake', date: weekend }),
    aPage('codes', { title: 'Codes', locked: true }),
    aPage('empty', {
      title: 'Shoot',
      shared: aShare({ with: ['Bo Berg'] }),
    }),
  ],
);

/** The screens below the one in front are still in the document. */
const inSight = (found: Locator) => found.last();
const title = (page: Page) => inSight(page.getByRole('textbox', { name: 'Page title' }));
const press = (page: Page, name: string | RegExp) =>
  inSight(page.getByRole('button', { name })).click();

async function moveFromToday(page: Page, note: string, target: string | RegExp): Promise<void> {
  await page.getByRole('button', { name: `Actions for ${note}` }).press('Enter');
  await page.getByRole('menuitem', { name: 'More actions' }).press('Enter');
  await press(page, 'Move to a page…');
  await press(page, target);
}

test('on a large screen, the menu of a note is a dialog over Today', async ({ open }) => {
  const page = await open({ notes, now: NOW, desk: true });
  const menu = page.getByRole('dialog', { name: 'This note' });
  const openMenu = async () => {
    await page.getByRole('button', { name: 'Actions for Call' }).press('Enter');
    await page.getByRole('menuitem', { name: 'More actions' }).press('Enter');
    await expect(menu.getByRole('button', { name: 'Move to a page…' })).toBeVisible();
  };
  await openMenu();
  await expect(page.getByText('Ask Ana about Friday')).toBeVisible();
  expect((await menu.boundingBox())?.width).toBeLessThan(500);
  await page.keyboard.press('Escape');
  await expect(menu).toBeHidden();
  await openMenu();
  await page.mouse.click(1200, 700);
  await expect(menu).toBeHidden();
});

test('a note moves to a page and leaves a stub that opens it, and Undo brings it back', async ({
  open,
}) => {
  const page = await open({ notes, now: NOW, desk: true });
  await moveFromToday(page, 'Call', /New page from this note/);
  await expect(page.getByRole('link', { name: '→ Moved to Call. Opens the page' })).toBeVisible();
  await press(page, 'Undo');
  await expect(page.getByText('Ask Ana about Friday')).toBeVisible();
  await expect(page.getByRole('link', { name: /Moved to Call/ })).toBeHidden();

  await moveFromToday(page, 'Call', /^At the lake/);
  await page
    .getByRole('link', { name: /Moved to At the lake/ })
    .first()
    .click();
  await expect(title(page)).toHaveText('At the lake');
  await expect(page.getByText('Ask Ana about Friday')).toBeVisible();
});

test('nothing on a locked page can be seen, moved back or copied until the owner unlocks it', async ({
  open,
}) => {
  const page = await open({ notes, now: NOW, desk: true });
  await moveFromToday(page, 'Groceries', /Codes/);
  await press(page, 'Undo');
  await press(page, 'Cancel');
  await expect(page.getByText('Milk')).toBeHidden();

  await page.goto(new URL('/add-to-page', page.url()).href);
  await expect(page.getByRole('button', { name: 'Shoot Shared with Bo' })).toBeVisible();
  await press(page, /Codes/);
  await expect(page.getByText('Unlock this page')).toBeHidden();
  await press(page, 'Cancel');
  await expect(page.getByRole('heading', { name: 'This page is locked' })).toBeVisible();
  await expect(page.getByRole('textbox')).toBeHidden();
  await press(page, 'Unlock');
  await press(page, 'Continue');
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.keyboard.type('Back door 0815');
  await expect(page.getByText('Front door 4711')).toBeVisible();

  await press(page, 'Page options');
  await press(page, /Save as Template/);
  const template = page.getByRole('dialog', { name: 'Save as Template' });
  await expect(template.getByRole('radio', { checked: true })).toHaveAccessibleName(/^Layout only/);
  await expect(page.getByText('can be read without unlocking')).toBeVisible();
  await expect(page.getByText('empty, to fill in').first()).toBeVisible();

  for (const sheet of ['duplicate-date', 'save-template', 'templates']) {
    await page.goto(new URL(`/${sheet}?id=codes`, page.url()).href);
    await expect(page.getByRole('tab', { name: 'Today', selected: true })).toBeVisible();
  }
});

test('the user duplicates a page for another date, and starts a page from a template made of it', async ({
  open,
}) => {
  const page = await open({ notes, now: NOW });
  await page.getByRole('link', { name: /Moved to At the lake/ }).press('Enter');
  await press(page, 'Share');
  await press(page, /Duplicate for a new date/);
  await expect(page.getByRole('button', { name: 'Create' })).toBeDisabled();
  await press(page, 'Thursday 12 March');
  await press(page, 'Create');
  await expect(title(page)).toHaveText('At the lake (copy)');
  await expect(page.getByRole('link', { name: 'Pages, back' })).toBeVisible();
  await expect(inSight(page.getByText('Thu 12'))).toBeVisible();
  await expect(inSight(page.getByText('Night'))).toBeVisible();
  await expect(inSight(page.getByRole('checkbox', { name: 'Stove' }))).not.toBeChecked();

  await press(page, 'Page options');
  await press(page, /Save as Template/);
  await page.getByRole('textbox', { name: 'Template name' }).fill('Weekend');
  await page.getByRole('radio', { name: /Layout only/ }).click();
  await expect(page.getByText('empty, to fill in')).toHaveCount(2);
  await press(page, 'Save');
  await expect(page.getByText('Saved “Weekend” as a template').first()).toBeVisible();

  await page.clock.runFor(600);
  await page.goto(new URL('/page/empty', page.url()).href);
  await press(page, 'Custom Templates, 1');
  await press(page, /^Weekend/);
  await expect(page.getByRole('heading', { name: 'Packing' })).toBeVisible();
  await expect(page.getByText('Stove')).toBeHidden();
  await press(page, 'Undo');
  await expect(page.getByRole('heading', { name: 'Packing' })).toBeHidden();

  await page.goto(new URL('/templates?id=empty', page.url()).href);
  await page.getByRole('button', { name: 'Delete Weekend' }).press('Enter');
  await page.getByRole('button', { name: 'Delete', exact: true }).press('Enter');
  await expect(page.getByText('No templates yet')).toBeVisible();
});

test('a note with a password can be moved to a locked page', async ({ open }) => {
  const page = await open({ notes, now: NOW });
  await page.getByText('Ask Ana about Friday').click();
  await page.getByRole('textbox', { name: 'Note text' }).fill('Wifi password: sunflower');
  await page.keyboard.press('Escape');
  await press(page, 'Move to a locked page');
  await page.getByRole('link', { name: '→ Moved to Private. Opens the page' }).click();
  await expect(page.getByRole('heading', { name: 'This page is locked' })).toBeVisible();
  await expect(page.getByText('sunflower')).toBeHidden();
});

test('a contact is added to a table of people once', async ({ open }) => {
  const rows = [
    ['Who', 'Phone'],
    ['', ''],
  ].map((cells, at) => ({ id: `row${at}`, cells }));
  const crew = aNote('crew', {
    pageId: 'shoot',
    segments: [{ id: 'table', type: 'table', items: rows }],
  });
  const page = await open({ notes: noteData([crew], [aPage('shoot')]), now: NOW });
  await page.addInitScript(() => {
    const select = async () => [{ name: ['Ana'], tel: ['555 0100'] }];
    Object.defineProperty(navigator, 'contacts', { value: { select } });
  });
  await page.goto(new URL('/page/shoot', page.url()).href);
  await press(page, 'Add from Contacts');
  await expect(page.getByRole('button', { name: 'Call 555 0100' })).toBeVisible();
  await press(page, 'Add from Contacts');
  await expect(page.getByText('Ana is already on the list')).toBeVisible();
});
