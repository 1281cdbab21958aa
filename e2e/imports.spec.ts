import type { Page } from '@playwright/test';
import { faultsOf } from './support/faultsOf';
import { expect, test } from './support/test';

const start = { settings: { onboarded: true } };

const PIE = `<!doctype html><title>Pies</title>
  <script type="application/ld+json">${JSON.stringify({
    '@type': 'Recipe',
    name: 'Plum pie',
    author: 'Ana',
    recipeIngredient: ['500 g plums', '2 eggs'],
    recipeInstructions: ['Stone the plums.', 'Bake.'],
  })}</script><p>My grandmother …</p>`;

const CALL_SHEET = `Page 1 of 3
SUNNY HILL
Thursday, 4 March 2027

Call times
07:00 Crew call
12:30 Lunch

Crew
Director: Ana Lopes 0171 234567

Nearest hospital: St Mary
Bring boots.`;

/** A web site that lets others read its page. */
const serve = (page: Page, address: string, body: string) =>
  page.route(address, (route) =>
    route.fulfill({
      body,
      contentType: 'text/html',
      headers: { 'access-control-allow-origin': '*' },
    }),
  );

/** Presses a button that opens a file chooser, and chooses these text files. */
async function choose(
  page: Page,
  button: string,
  files: Record<string, string | Buffer>,
  mimeType = 'text/plain',
) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button }).click();
  const chosen = Object.entries(files).map(([name, content]) => ({
    name,
    mimeType,
    buffer: Buffer.from(content as string),
  }));
  await (await chooser).setFiles(chosen);
}

const dialog = (page: Page) => page.getByRole('alertdialog');

test('the user imports a recipe from a link, and corrects it before the page is created', async ({
  open,
}) => {
  const page = await open({ ...start, route: '/pages' });
  await serve(page, 'https://pies.example.com/plum', PIE);
  await page.getByRole('button', { name: 'Import a file, link or paper sheet' }).click();
  await page.getByRole('button', { name: 'A link' }).click();
  const link = page.getByRole('textbox', { name: 'Link to import' });
  await link.fill('http://192.168.0.1/');
  await link.press('Enter');
  await expect(dialog(page)).toContainText('That doesn’t look like a link.');
  await page.getByRole('button', { name: 'OK' }).click();
  await link.fill('pies.example.com/plum');
  await page.getByRole('button', { name: 'Import', exact: true }).click();

  const title = page.getByRole('textbox', { name: 'Title', exact: true });
  await expect(title).toHaveText('Plum pie');
  await title.fill('Sunday’s pie');
  await page.getByRole('switch', { name: 'Include Method' }).click();
  await page.getByRole('button', { name: 'Create' }).click();

  await expect(page.getByRole('textbox', { name: 'Page title' })).toHaveText('Sunday’s pie');
  await expect(page.getByText('500 g plums', { exact: true })).toBeVisible();
  await expect(page.getByText('Stone the plums.')).toHaveCount(0);
});

test('the user can change which kind of page an imported file becomes', async ({ open }) => {
  const page = await open({ ...start, route: '/import' });
  expect(await faultsOf(page)).toEqual([]);
  await choose(page, 'A file', { 'sheet.txt': CALL_SHEET });
  await expect(page.getByText('Looks like a Run sheet')).toBeVisible();
  await expect(page.getByRole('switch', { name: 'Include Page footer text' })).not.toBeChecked();
  expect(await faultsOf(page)).toEqual([]);
  await page.getByRole('textbox', { name: 'Subtitle' }).fill('First day');

  await page.getByRole('button', { name: 'Change. It looks like a Run sheet' }).click();
  await page.getByRole('button', { name: 'Blank page' }).click();
  await expect(page.getByRole('switch', { name: 'Include Call times' })).toBeVisible();
  await expect(page.getByRole('textbox', { name: 'Subtitle' })).toHaveText('First day');
  await page.getByRole('button', { name: 'Change. It looks like a Blank page' }).click();
  await page.getByRole('button', { name: 'Run sheet' }).click();
  await page.getByRole('button', { name: 'Create' }).click();

  await expect(page.getByRole('textbox', { name: 'Page title' })).toHaveText('SUNNY HILL');
  await expect(page.getByText('Crew call')).toBeVisible();
  await expect(page.getByText('Bring boots.')).toBeAttached();
  await expect(page.getByText('Imported from sheet.txt')).toBeAttached();
});

test('choosing a file cancels the wait for a link', async ({ open }) => {
  const page = await open({ ...start, route: '/import' });
  await page.route('https://slow.example.com/', () => {}); // It never answers.
  for (const source of ['A file', 'Apple Notes or text files']) {
    await page.getByRole('button', { name: /^A link/ }).click();
    await page.getByRole('textbox', { name: 'Link to import' }).fill('slow.example.com');
    await page.keyboard.press('Enter');
    await expect(page.getByText('Reading…')).toBeVisible();
    await choose(page, source, { 'sheet.txt': CALL_SHEET });
    await expect(page.getByText('Looks like a Run sheet')).toBeVisible();
    await page.goto(new URL('/import', page.url()).href);
  }
});

test('an image with the file name of a text isn’t imported, nor an older Word document', async ({
  open,
}) => {
  const page = await open({ ...start, route: '/import' });
  const picture = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0, 0, 0, 13]);
  await choose(page, 'A file', { 'notes.txt': picture });
  await expect(dialog(page)).toContainText('That file couldn’t be opened.');
  await page.getByRole('button', { name: 'OK' }).click();
  await choose(page, 'A file', { 'letter.doc': picture }, 'application/msword');
  await expect(dialog(page)).toContainText('Save it as .docx or .xlsx');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('tab', { name: 'Pages' }).click();
  await expect(page.getByText('Pages are for keeps')).toBeVisible();
});

test('a PDF with a password isn’t imported, and the user is told why', async ({ open }) => {
  const page = await open({ ...start, route: '/import' });
  const key = `<${'ab'.repeat(32)}>`;
  const payslip = `%PDF-1.4
    1 0 obj <</Type /Catalog /Pages 2 0 R>> endobj
    2 0 obj <</Type /Pages /Kids [] /Count 0>> endobj
    trailer <</Root 1 0 R /ID [<00> <00>]
      /Encrypt <</Filter /Standard /V 1 /R 2 /P -4 /O ${key} /U ${key}>>>>`;
  await choose(page, 'A file', { 'payslip.pdf': payslip });
  await expect(dialog(page)).toContainText('That PDF has a password.');
});

test('a recipe that another application shares can be saved as a page', async ({ open }) => {
  const url = 'https://example.com/recipes/plum';
  const page = await open({ ...start, route: `/share?text=${url}&url=${url}&pageTitle=Pies` });
  await serve(page, url, PIE);
  await expect(page.getByRole('tab', { name: 'Save as Page' })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  await page.getByRole('textbox', { name: 'Note text' }).fill('For Sunday!');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText('Check the page')).toBeVisible();
  await page.getByRole('button', { name: 'Create' }).click();
  await expect(page.getByRole('textbox', { name: 'Page title' })).toHaveText('Plum pie');
  await expect(page.getByText('For Sunday!')).toBeVisible();
});

test('several imported text files become notes at once, and a single one is reviewed first', async ({
  open,
}) => {
  const page = await open({ ...start, route: '/import' });
  const source = 'Apple Notes or text files';
  const errands = { 'errands.txt': 'Errands\nPost the parcel' };
  const chat = 'Ana: Did you water the plants?\n'.repeat(200_000);
  await choose(page, source, { ...errands, 'ideas.txt': 'Ideas\nA pond', 'chat.txt': chat });
  await expect(dialog(page)).toContainText('Added 2 notes onto their days.');
  await expect(dialog(page)).toContainText('Couldn’t be read: chat.txt.');
  await page.getByRole('button', { name: 'OK' }).click();
  const damaged = Buffer.from([0x41, 0, 0xff]);
  await choose(page, source, {
    'pond.md': '![Pond](a.png)',
    'x.txt': damaged,
    '._x.txt': damaged,
  });
  await expect(dialog(page)).toContainText(
    'Added 1 note onto their days. Couldn’t be read: x.txt. Pictures and attached files weren’t brought along',
  );
  await page.getByRole('button', { name: 'OK' }).click();
  await choose(page, source, errands);
  await expect(page.getByText('Check the page')).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);
});

test('several saved web pages become notes, and undoing an import removes only its own', async ({
  open,
}) => {
  const page = await open({ ...start, route: '/import' });
  const source = 'Apple Notes or text files';
  await choose(page, source, {
    'a.txt': 'Errands\nPost',
    'b.html': '<html><title>Ideas</title><p>A pond</p>',
  });
  await page.getByRole('button', { name: 'OK' }).click();
  await choose(page, source, { 'c.txt': 'Old jobs\nReport', 'd.txt': 'Old plans\nMove' });
  await page.getByRole('button', { name: 'Undo' }).click();
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('tab', { name: 'Today' }).click();
  await expect(page.getByText('A pond', { exact: true })).toBeVisible();
  await expect(page.getByText(/^Old/)).toHaveCount(0);
});
