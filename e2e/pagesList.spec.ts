import type { Page as Screen } from '@playwright/test';
import type { NoteData, Page } from '@/model/records';
import { aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { momentIn } from '../scripts/lib/application';
import { setHidden } from './support/setHidden';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const NOW = '2026-03-02T11:30';
const ODD = 'a%2Fb 50%? #1';

const plan = {
  id: 'plan',
  type: 'timeline',
  items: [{ id: 'row', label: '13:00', text: 'Secret lunch' }],
} as const;

const pages: Page[] = [
  aPage('rome', { title: 'Rome', date: aPageDate('2026-03-02'), tags: ['Trips'], color: 'teal' }),
  aPage('safe', { title: 'Safe', date: aPageDate('2026-03-02'), locked: true }),
  aPage('garden', { title: 'Garden', folders: [ODD, 'constructor'], tags: ['home'] }),
  aPage('gifts', { title: 'Gifts', pinned: true }),
];
const notes: NoteData = noteData(
  ['rome', 'safe'].map((pageId) => aNote(`${pageId}-plan`, { pageId, segments: [plan] })),
  pages,
);

const row = (screen: Screen, name: string | RegExp) => screen.getByRole('button', { name });

test('the user finds a page among 500, and creates a folder', async ({ open }) => {
  const others = Array.from({ length: 500 }, (_, index) =>
    aPage(`p${index}`, { title: `List ${index}`, updatedAt: 2 }),
  );
  const screen = await open({
    now: NOW,
    route: '/pages',
    notes: noteData([], [...others, ...pages]),
  });
  await screen.getByRole('searchbox', { name: 'Search pages' }).fill('gard');
  await expect(row(screen, /^List/)).toHaveCount(0);
  await expect(row(screen, /^Garden/)).toBeVisible();
  await screen.getByRole('searchbox').fill('xyz');
  await expect(screen.getByRole('main').getByText('No pages match “xyz”.')).toBeVisible();
  await screen.getByRole('searchbox').fill('');

  await row(screen, 'Add a page').click();
  await screen.getByRole('menuitem', { name: 'New folder' }).click();
  await screen.getByRole('textbox', { name: 'Folder name' }).fill('  Summer   trips ');
  await expect(row(screen, 'Create')).toBeDisabled();
  await row(screen, 'List 7').first().click();
  await expect(row(screen, 'List 7, picked')).toBeVisible();
  await row(screen, 'Create').first().click();
  await expect(screen.getByRole('textbox', { name: 'Folder name' })).toHaveValue('Summer trips');
  await expect(row(screen, /^List 7\./)).toBeVisible();
});

test('a search says that more pages match than it lists', async ({ open }) => {
  const pages = Array.from({ length: 50 }, (_, index) => aPage(`p${index}`, { title: 'List' }));
  const screen = await open({ now: NOW, route: '/search', notes: noteData([], pages) });
  await screen.getByRole('searchbox', { name: 'Search Vellumary' }).fill('list');
  await expect(screen.getByText('40+ pages')).toBeVisible();
});

test('a folder with special characters in its name can be opened, renamed and removed', async ({
  open,
}) => {
  const screen = await open({ now: NOW, route: '/pages', notes });
  await row(screen, `Folder ${ODD}, 1 page`).click();
  const name = screen.getByRole('textbox', { name: 'Folder name' });
  await expect(name).toHaveValue(ODD);
  await expect(row(screen, /^Garden/).last()).toBeVisible();
  await screen.reload();
  await expect(name).toHaveValue(ODD);

  await row(screen, 'Folder icon and colour').click();
  await screen.getByRole('radio', { name: 'Magenta' }).click();
  await expect(screen.getByRole('radio', { name: 'Magenta' })).toBeChecked();
  await row(screen, 'Done').click();

  await name.fill('  100%   mine');
  await name.press('Enter');
  await expect(screen).toHaveURL(/folder\/100%25%20mine/);
  await expect(screen.getByText('1 page', { exact: true })).toBeVisible();

  await row(screen, 'Remove folder').click();
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click();
  await expect(row(screen, /^Folder constructor/)).toBeVisible();
  await expect(row(screen, /^Folder 100%/)).toHaveCount(0);
});

test('folder names and tags are saved without the Return key', async ({ open }) => {
  const screen = await open({ now: NOW, route: '/pages', notes });
  await row(screen, /^Folder constructor/).click();
  await screen.getByRole('textbox', { name: 'Folder name' }).fill('Home');
  await screen.goBack();
  await expect(row(screen, 'Folder Home, 1 page')).toBeVisible();

  const options = new URL('/page-options?id=gifts', screen.url()).href;
  await screen.goto(options);
  await screen.getByRole('textbox', { name: 'Add a tag' }).fill('Family');
  await row(screen, /^Folder/).click();
  await screen.getByRole('textbox', { name: 'New folder name' }).fill('Ideas');
  await row(screen, 'Done').last().click();
  await expect(row(screen, /^Folder.*Ideas/)).toBeVisible();
  // Leaving at once loses nothing: the clock stands still between the two steps.
  await screen.clock.pauseAt(momentIn('2026-03-02T12:00'));
  await row(screen, 'Done').click();
  await expect(screen.getByRole('textbox', { name: 'Add a tag' })).toHaveCount(0);
  await screen.goto(options);
  await screen.clock.resume();
  await expect(row(screen, 'Family, remove tag')).toBeVisible();
  await screen.getByRole('textbox', { name: 'Add a tag' }).fill('Party');
  // The browser may close a hidden page at any time, so the tag is stored. When the user returns, they can go on
  // typing.
  await setHidden(screen, true);
  await expect(row(screen, 'Party, remove tag')).toBeVisible();
  await setHidden(screen, false);
  await expect(row(screen, 'Party, remove tag')).toHaveCount(0);
  await screen.reload();
  await expect(row(screen, 'Party, remove tag')).toBeVisible();
});

test('pages are sorted by date or name and filtered by tag, and a locked one shows no content', async ({
  open,
}) => {
  const screen = await open({ now: NOW, route: '/pages', notes });
  await expect(row(screen, /^Rome.*Next: Secret lunch/)).toBeVisible();
  await expect(row(screen, /^Safe.*today/)).toBeVisible();

  await row(screen, 'Sort: Date').click();
  await screen.getByRole('menuitem', { name: 'A–Z' }).click();
  await expect(row(screen, /^(Gifts|Rome|Safe)/)).toHaveText([/Gifts/, /Rome/, /Safe.*Locked/]);

  await screen.getByRole('tab', { name: 'Tag home' }).click();
  await expect(row(screen, /^(Garden|Gifts|Rome|Safe)/)).toHaveText([/Garden/]);
});

test('a page opened by its address belongs to the Pages tab', async ({ open }) => {
  const screen = await open({ now: NOW, route: '/page/rome', notes, tablet: true });
  await expect(screen.getByRole('tab', { name: 'Pages, 4' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  await expect(screen).toHaveURL(/:\d+\/page\/rome$/);
  await row(screen, 'Pinned page, Gifts').click();
  await expect(screen.getByRole('textbox', { name: 'Page title' }).last()).toHaveText('Gifts');
});

test('a day and the search that are opened by their address belong to the Today tab', async ({
  open,
}) => {
  const screen = await open({ now: NOW, route: '/search', notes });
  const today = screen.getByRole('tab', { name: 'Today', selected: true });
  await expect(today).toBeVisible();
  await screen.goto(new URL('/day/2026-01-05', screen.url()).href);
  await expect(screen.getByRole('heading', { name: '5 January 2026' })).toBeVisible();
  await expect(today).toBeVisible();
  await expect(screen).toHaveURL(/:\d+\/day\/2026-01-05$/);
});

test('the link for a new note opens one on its page, and no other after a reload', async ({
  open,
}) => {
  const screen = await open({ now: NOW, route: '/page/gifts?write=new', notes });
  await expect(screen.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await expect(screen).toHaveURL(/\/page\/gifts$/);
  await screen.keyboard.type('Kite');
  await screen.reload();
  await expect(screen.getByText('Kite')).toBeVisible();
  await screen.clock.runFor(800);
  await expect(screen.getByRole('textbox', { name: 'Note text' })).toHaveCount(0);
});

test('going back closes a dialog or a menu, but not the screen below it', async ({ open }) => {
  const screen = await open({ now: NOW, notes });
  await putNoteAway(screen);
  // If going back only closes an overlay, the browser doesn't navigate, so don't wait for it.
  const goBack = () => void screen.goBack().catch(() => {});
  await row(screen, 'Settings').click();
  const reset = row(screen, 'Reset Vellumary');
  const question = screen.getByRole('alertdialog');
  await reset.click();
  await expect(question).toBeVisible();
  goBack();
  await expect(question).toHaveCount(0);

  // Phones ask the dialog itself, and the second time they only close it.
  for (const way of ['requestClose', 'close'] as const) {
    await reset.click();
    await question.evaluate((dialog: HTMLDialogElement, close) => dialog[close](), way);
    await expect(question).toHaveCount(0);
  }
  await expect(screen).toHaveURL(/settings$/);
  await row(screen, 'Done').click();
  await screen.getByRole('tab', { name: 'Pages' }).click();

  await row(screen, 'Add a page').click();
  await expect(screen.getByRole('menu')).toBeVisible();
  goBack();
  await expect(screen.getByRole('menu')).toHaveCount(0);
  await expect(screen).toHaveURL(/pages$/);
});
