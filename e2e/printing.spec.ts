import type { Page } from '@playwright/test';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { expect, test } from './support/test';

const photo = { id: 'photo', type: 'photo', file: 'sea.jpg', width: 4, height: 3 } as const;
const day = { id: 'day', type: 'timeline' } as const;
const notes = noteData(
  [
    aNote('pack', { pageId: 'lake', title: 'Pack', segments: [aChecklist('list', ['Tent'])] }),
    aNote('sea', { pageId: 'lake', segments: [photo] }),
    aNote('plan', {
      pageId: 'lake',
      segments: [{ ...day, items: [{ id: 'row', label: '9:00', text: 'Crew call' }] }],
    }),
  ],
  [aPage('lake', { title: 'At the lake' })],
);

const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).last().click();

/** Writes a photo into the application's folder of photos. */
const keepPhoto = (page: Page) =>
  page.evaluate(async (name) => {
    const canvas = new OffscreenCanvas(4, 3);
    canvas.getContext('2d')?.fillRect(0, 0, 4, 3);
    let folder = await navigator.storage.getDirectory();
    for (const each of ['files', 'photos']) {
      folder = await folder.getDirectoryHandle(each, { create: true });
    }
    const file = await (await folder.getFileHandle(name, { create: true })).createWritable();
    await file.write(await canvas.convertToBlob({ type: 'image/jpeg' }));
    await file.close();
  }, photo.file);

test('Print or PDF prints the page with its photos, and not the screen around it', async ({
  open,
}) => {
  const page = await open({ notes, route: '/send-copy?id=lake', locale: 'en-US' });
  await keepPhoto(page);
  await page.context().addInitScript(() => {
    window.print = () =>
      document.body.setAttribute('aria-label', `Printed as ${parent.document.title}`);
  });
  await press(page, /^Print or PDF/);
  const question = page.getByRole('alertdialog', { name: 'Print or PDF' });
  await expect(question).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await press(page, /^Print or PDF/);
  await press(page, 'Print');
  const printed = page.frameLocator('iframe').locator('body');
  await expect(printed).toHaveAttribute('aria-label', 'Printed as At the lake');
  await expect(printed).toContainText('Tent');
  await expect(printed).toContainText('Made with Vellumary');
  const widths = printed
    .locator('img')
    .evaluateAll((all) => all.map((each) => (each as HTMLImageElement).naturalWidth));
  expect(await widths).toEqual([4]);
  expect(
    await printed.evaluate((body) => [...body.ownerDocument.fonts].map(({ status }) => status)),
  ).toEqual(['loaded', 'loaded']);
  await expect(page).not.toHaveTitle('At the lake');
});

test('a page can be printed as a call sheet, on Letter paper in the USA', async ({ open }) => {
  const page = await open({ notes, route: '/page-options?id=lake', locale: 'en-US' });
  await page.context().addInitScript(() => {
    window.print = () => {};
  });
  await press(page, 'Print or save as PDF');
  await press(page, 'Call sheet (Letter)');
  await expect(page.frameLocator('iframe').getByText('CREW CALL', { exact: true })).toBeAttached();
});

test('the notes of a month can be printed as a book', async ({ open }) => {
  const milk = aNote('milk', { dayKey: '2026-02-28', segments: [aChecklist('list', ['Milk'])] });
  const page = await open({
    notes: noteData([milk]),
    route: '/settings/data',
    now: '2026-03-02T09:00',
  });
  await page.context().addInitScript(() => {
    window.print = () => {};
  });
  await press(page, /^Export as PDF Book/);
  await press(page, 'February 2026');
  await press(page, 'Just Notes');
  const book = page.frameLocator('iframe').locator('body');
  await expect(book).toContainText('1 note · 1 day');
  await expect(book).toContainText(/Saturday 28 February 2026.*Milk/s);
  await press(page, /^Export as PDF Book/);
  await expect(page.getByRole('button', { name: 'February 2026' })).toBeVisible();
  await page.reload();
  await expect(page.getByRole('button', { name: /^Backups & Export/ })).toBeVisible();
});

test('the browser’s print command prints the whole screen in front, without the tabs', async ({
  open,
}) => {
  const page = await open({ notes, route: '/page/lake', desk: true });
  const paper = page.locator('[data-paper]');
  const isPrinted = async () => {
    await page.evaluate(() => window.dispatchEvent(new Event('beforeprint')));
    return paper.getByText('Crew call').isVisible();
  };
  await expect.poll(isPrinted).toBe(true);
  await expect(page.getByRole('tab', { name: 'Today' })).toBeHidden();
  await expect(paper.getByText(/Add date|min read/)).toHaveCount(2);
  await expect(paper.getByText(/Add date|min read/).filter({ visible: true })).toHaveCount(0);
  await page.evaluate(() => window.dispatchEvent(new Event('afterprint')));
  await expect(paper).toHaveCount(0);
  await page.getByRole('tab', { name: 'Today' }).click();
  await page.getByRole('tab', { name: 'Pages' }).click();
  await page.getByRole('button', { name: /^At the lake/ }).waitFor();
  await page.evaluate(() => window.dispatchEvent(new Event('beforeprint')));
  const comingIn = (all: Element) => all.getAnimations({ subtree: true }).length;
  await expect(paper.getByText('At the lake')).toBeVisible();
  expect(await paper.evaluate(comingIn)).toBe(0);
});

test('the browser’s print command prints a dark page on white paper, without an empty sheet', async ({
  open,
}) => {
  const page = await open({ notes, route: '/page/lake', dark: true });
  await page.getByText('Crew call').waitFor();
  const paper = page.locator('[data-paper]');
  await expect(async () => {
    await page.evaluate(() => window.dispatchEvent(new Event('beforeprint')));
    await expect(paper.getByText('Crew call')).toBeVisible({ timeout: 1000 });
  }).toPass();
  const painted = await page.evaluate(() => {
    const onPaper = [...document.querySelectorAll('html, [data-paper] *')];
    return onPaper.map((each) => getComputedStyle(each).backgroundColor);
  });
  expect(new Set(painted)).toEqual(new Set(['rgb(255, 255, 255)', 'rgba(0, 0, 0, 0)']));
  const below = await paper.locator('main').evaluate((main) => {
    const buttons = [...main.querySelectorAll('button')];
    return (
      main.getBoundingClientRect().bottom - (buttons.at(-1)?.getBoundingClientRect().bottom ?? 0)
    );
  });
  expect(below).toBeLessThan(40);
});

test('the browser’s print command prints a long list to its end', async ({ open }) => {
  const pages = Array.from({ length: 80 }, (_, index) =>
    aPage(`p${index}`, { title: `Page ${index}.` }),
  );
  const page = await open({ notes: noteData([], pages), route: '/pages' });
  await page
    .getByRole('button', { name: /^Page \d+\./ })
    .first()
    .waitFor();
  const paper = page.locator('[data-paper]');
  const print = async () => {
    await page.evaluate(() => window.dispatchEvent(new Event('beforeprint')));
    return paper.getByRole('button', { name: /^Page/ }).count();
  };
  let rows = 0;
  await expect.poll(async () => (rows = await print())).toBeGreaterThan(0);
  expect(rows).toBe(80);
  const isWhole = (main: Element) => main.clientHeight >= main.scrollHeight;
  expect(await paper.locator('main').evaluate(isWhole)).toBe(true);
});

test('Control+P prints all photos of a page, also those far below the screen', async ({ open }) => {
  const segments = Array.from({ length: 12 }, (_, at) => ({ ...photo, id: `p${at}` }));
  const album = noteData(
    [aNote('sea', { pageId: 'lake', segments })],
    [aPage('lake', { title: 'At the lake' })],
  );
  const page = await open({ notes: album, route: '/page/lake', desk: true });
  await keepPhoto(page);
  await page.reload();
  await page.getByRole('button', { name: 'Photo' }).first().waitFor();
  await page.evaluate(() => {
    window.print = () => window.dispatchEvent(new Event('beforeprint'));
  });
  const paper = page.locator('[data-paper]');
  // The listener for these keys loads after the first screen.
  await expect(async () => {
    await page.keyboard.press('Control+p');
    await expect(paper).toHaveCount(1, { timeout: 1000 });
  }).toPass();
  const shown = paper.locator('img').filter({ visible: true });
  await expect(shown).toHaveCount(12);
  const isLoaded = (photos: Element[]) =>
    photos.every((each) => (each as HTMLImageElement).naturalWidth > 0);
  expect(await shown.evaluateAll(isLoaded)).toBe(true);
});
