import type { Page } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { expect, test } from './support/test';
import { putNoteAway } from './support/typing';

const notes = noteData([aNote('a', { dayKey: '2026-03-02', title: 'Tickets for Ada' })]);

/** The names and texts of the files that the application keeps in a folder. */
function filesIn(page: Page, path: string): Promise<Record<string, string>> {
  return page.evaluate(async (names) => {
    let folder = await navigator.storage.getDirectory();
    for (const name of names) folder = await folder.getDirectoryHandle(name, { create: true });
    const files: Record<string, string> = {};
    for await (const handle of folder.values()) {
      const file = (handle as FileSystemFileHandle).getFile();
      // One that was renamed in this moment isn't there.
      const text = await file.then((found) => found.text()).catch(() => null);
      if (text !== null) files[handle.name] = text;
    }
    return files;
  }, path.split('/'));
}

/** The names of the copies of the database, and of damaged databases that were set aside. */
const copiesIn = async (page: Page) => Object.keys(await filesIn(page, 'databases'));

/** Starts the application again, and waits until it has copied the database. */
async function startWithCopy(page: Page): Promise<void> {
  await page.reload();
  await page.getByTestId('application').waitFor();
  await page.clock.runFor(3000);
  await expect.poll(() => copiesIn(page)).toContain('ruvo-last-good.db');
}

/** Writes nonsense over a part of the database, as a failing disk does, while no page has it open. */
async function damageDatabase(page: Page, at: number): Promise<void> {
  await page.route('**/nothing', (route) => route.fulfill({ body: '', contentType: 'text/html' }));
  await page.goto(new URL('/nothing', page.url()).href);
  const damaged = await page.evaluate(async (position) => {
    const root = await navigator.storage.getDirectory();
    const folder = await root.getDirectoryHandle('expo-sqlite');
    let count = 0;
    for await (const handle of folder.values()) {
      const file = await (handle as FileSystemFileHandle).getFile();
      if (!(await file.slice(0, 512).text()).startsWith('/ruvo.db\0')) continue;
      const writer = await (handle as FileSystemFileHandle).createWritable({
        keepExistingData: true,
      });
      await writer.write({ type: 'write', position, data: 'no database at all '.repeat(99) });
      await writer.close();
      count += 1;
    }
    return count;
  }, at);
  expect(damaged).toBe(1);
}

// The file has a page of its own before the database, whose second page holds the first notes.
for (const [part, at] of [
  ['a damaged header', 4096],
  ['damaged notes', 8192],
] as const) {
  test(`a database with ${part} is set aside and replaced by the last good copy`, async ({
    open,
  }) => {
    const page = await open({ notes, settings: { onboarded: true }, now: '2026-03-02T09:00' });
    await startWithCopy(page);
    const address = page.url();
    await damageDatabase(page, at);
    await page.goto(address);
    await expect(page.getByText('Your notes were restored')).toBeVisible();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(page.getByText('Tickets for Ada')).toBeVisible();
    expect(
      (await copiesIn(page)).filter((name) => name.startsWith('ruvo-unreadable-')),
    ).toHaveLength(1);

    await page.reload();
    await page.getByTestId('application').waitFor();
    await expect(page.getByText('Your notes were restored')).toBeHidden();
  });
}

test('the application says when neither the notes nor their copies can be read, and keeps the copies', async ({
  open,
}) => {
  const page = await open({ notes, settings: { onboarded: true }, now: '2026-03-02T09:00' });
  await startWithCopy(page);
  const address = page.url();
  await damageDatabase(page, 4096);
  await page.evaluate(async () => {
    const root = await navigator.storage.getDirectory();
    await root.removeEntry('expo-sqlite', { recursive: true });
    const folder = await root.getDirectoryHandle('databases');
    const writer = await (await folder.getFileHandle('ruvo-last-good.db')).createWritable();
    await writer.write('no database at all '.repeat(500));
    await writer.close();
  });
  await page.goto(address);
  await expect(page.getByText('Vellumary couldn’t read your notes')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  expect(await copiesIn(page)).toEqual([expect.stringMatching(/^ruvo-unreadable-/)]);
  // Not the introduction for new users: the way to the backups is open.
  await page.getByRole('button', { name: 'Settings' }).click();
  await expect(page.getByText('Backups & Export')).toBeVisible();
});

test('the application asks for persistent storage once there is a note', async ({ open }) => {
  const page = await open();
  await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
  await page.evaluate(() => {
    navigator.storage.persist = async () => document.body.toggleAttribute('data-asked');
  });
  const asked = page.locator('body[data-asked]');
  await putNoteAway(page);
  await page.getByRole('button', { name: 'Start typing' }).click();
  await page.keyboard.type('Rent');
  await expect(asked).toHaveCount(0);
  // The job starts a moment after the first screen.
  await expect(async () => {
    await page.getByText('Rent').click();
    await page.keyboard.press('Escape');
    await expect(asked).toHaveCount(1, { timeout: 1000 });
  }).toPass();
});

test('a database with a damaged index is replaced at the first save', async ({ open }) => {
  const page = await open({ notes, settings: { onboarded: true }, now: '2026-03-02T09:00' });
  const setAside = async () => (await copiesIn(page)).filter((name) => name.includes('unreadable'));
  const address = page.url();
  await damageDatabase(page, 12_288);
  // Each start writes when the application was left, and then so does the next one.
  for (let start = 0; start < 2; start += 1) {
    await page.goto(address);
    await expect(page.getByText('Tickets for Ada')).toBeVisible();
    await page.clock.runFor(5000);
    await expect.poll(setAside).toHaveLength(1);
  }
});

test('with automatic backups on, the application saves the notes to a file', async ({ open }) => {
  const settings = { onboarded: true, backupAuto: true };
  const page = await open({ notes, settings, now: '2026-03-02T09:05' });
  const backups = () => filesIn(page, 'files/Backups');
  const name = 'Vellumary Backup 2026-03-02 0905.json';
  // The file exists a moment before its content is written.
  await expect.poll(backups).toEqual({ [name]: expect.stringMatching(/./) });
  const { [name]: text = '' } = await backups();
  expect(JSON.parse(text).blocks).toMatchObject([{ title: 'Tickets for Ada' }]);
});
