import { once } from 'node:events';
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page, Route } from '@playwright/test';
import { aNote, noteData } from '@/testing/notes';
import { newPhone, openApplication } from '../scripts/lib/application';
import { serveWeb } from '../scripts/lib/serveWeb';
import { test as base, expect } from './support/test';

type Site = {
  /** Its host isn't localhost, where the service worker always loads the page from the server. */
  address: string;
  /** Changes a file that is served. */
  rewrite(file: string, from: string, to: string): void;
  remove(file: string): void;
  close(): void;
};

/** The application on a server whose files can change, and that can stop. */
const test = base.extend<{ site: Site; visit: () => Promise<Page> }>({
  // biome-ignore lint/correctness/noEmptyPattern: The runner reads the names between the braces.
  site: async ({}, use) => {
    const folder = mkdtempSync(join(tmpdir(), 'vellumary-site-'));
    cpSync(process.env.VELLUMARY_WEB ?? '', folder, { recursive: true });
    const served = await serveWeb({ folder });
    await use({
      address: served.address.replace('127.0.0.1', 'notes.localhost'),
      rewrite: (file, from, to) => {
        const path = join(folder, file);
        rmSync(`${path}.br`, { force: true });
        writeFileSync(path, readFileSync(path, 'utf8').replace(from, to));
      },
      remove: (file) => {
        for (const name of [file, `${file}.br`]) rmSync(join(folder, name), { force: true });
      },
      close: served.close,
    });
    served.close();
    rmSync(folder, { recursive: true });
  },

  visit: async ({ browser, site }, use) => {
    const phone = await newPhone(browser, { keepsFiles: true });
    const notes = noteData([aNote('a', { dayKey: '2026-03-02', title: 'Tickets for Ada' })]);
    await use(async () => {
      for (const page of phone.pages()) await page.close();
      const route = '/day/2026-03-02';
      const page = await openApplication(phone, { address: site.address, route, notes });
      await expect(page.getByText('Tickets for Ada')).toBeVisible();
      return page;
    });
    await phone.close();
  },
});

/** Waits until the browser has cached all files of the version that begins with `version`. */
const untilKept = (page: Page, version = '') =>
  expect
    .poll(() =>
      page.evaluate(async (wanted) => {
        const name = (await caches.keys()).find((store) => store.includes(` ${wanted}`));
        if (!name || !(await (await caches.open(name)).match('/'))) return false;
        const { active, installing, waiting } = await navigator.serviceWorker.ready;
        const isSettled = active?.state === 'activated' && !installing && !waiting;
        return isSettled && navigator.serviceWorker.controller === active;
      }, version),
    )
    .toBe(true);

test('once visited, the application opens without a network', async ({ site, visit }) => {
  await untilKept(await visit());
  site.close();
  const page = await visit();
  // The code that loads after the first screen is cached, too.
  await page.getByRole('tab', { name: 'Pages', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Pages', exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Settings' }).click();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

const isNew = (page: Page) => page.locator('html[data-version="new"]').count();

test('a new version opens at the next start once all its files are cached', async ({
  site,
  visit,
}) => {
  const first = await visit();
  await untilKept(first);
  site.rewrite('index.html', '<html', '<html data-version="new"');
  // The service worker leaves the link in a sign-in e-mail to the server.
  await first.goto(`${site.address}/auth-callback`);
  expect(await isNew(first)).toBe(1);

  site.rewrite('worker.js', '"version":"', '"version":"new');
  const second = await visit();
  expect(await isNew(second)).toBe(0);
  await untilKept(second, 'new');
  expect(await isNew(await visit())).toBe(1);
});

test('cached files that don’t match each other are downloaded again', async ({ visit }) => {
  const page = await visit();
  await untilKept(page);
  await page.evaluate(async () => {
    const [name = ''] = await caches.keys();
    const store = await caches.open(name);
    const text = (await (await store.match('/'))?.text()) ?? '';
    const headers = { 'Content-Type': 'text/html' };
    await store.put('/', new Response(text.replaceAll('/web/index-', '/web/gone-'), { headers }));
  });
  await visit();
});

test('the browser loads the application from the server again once the service worker is gone there', async ({
  site,
  visit,
}) => {
  await untilKept(await visit());
  site.rewrite('index.html', '<html', '<html data-version="new"');
  site.remove('worker.js');
  const page = await visit();
  const workers = () =>
    page.evaluate(async () => (await navigator.serviceWorker.getRegistrations()).length);
  await expect.poll(workers).toBe(0);
  expect(await isNew(await visit())).toBe(1);
});

test('an application opened while its files are being uploaded starts once they are complete', async ({
  served,
  browser,
}) => {
  // The page is there, and the scripts aren't yet. By our own rules browsers keep whatever comes from
  // their folder for a year.
  let isUploaded = false;
  const server = createServer(async ({ url = '/' }, response) => {
    const isScript = url.startsWith('/_expo/');
    const answer = await fetch(served.address + (isScript && !isUploaded ? '/' : url));
    const type = answer.headers.get('Content-Type') ?? '';
    const cache = isScript ? 'public, max-age=31536000, immutable' : 'no-cache';
    response.writeHead(200, { 'Content-Type': type, 'Cache-Control': cache });
    response.end(Buffer.from(await answer.arrayBuffer()));
  });
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const phone = await newPhone(browser);
  const page = await phone.newPage();
  await page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  await expect(page.locator('#root')).toBeEmpty();
  isUploaded = true;
  await expect(page.locator('#root')).not.toBeEmpty();
  await phone.close();
  server.close();
  server.closeAllConnections();
});

for (const [file, tryAgain] of [
  ['index', async () => {}],
  ['entry', async () => {}],
  ['Introduction', async () => {}],
  ['sqlite', (page: Page) => page.getByRole('button', { name: 'Try Again' }).click()],
] as const) {
  test(`a new user can write although the connection failed while the browser loaded ${file}`, async ({
    served,
    browser,
  }) => {
    const phone = await newPhone(browser);
    const page = await phone.newPage();
    let isOffline = true;
    let failed = 0;
    const fail = (route: Route) =>
      isOffline ? route.abort('internetdisconnected') : route.continue();
    await page.route(`**/${file}-*.js`, (route) => {
      failed += 1;
      return fail(route);
    });
    // The page asks for it to find out whether there is a connection.
    await page.route('**/manifest.json', fail);
    await page.goto(served.address);
    await expect.poll(() => failed).toBeGreaterThan(0);
    if (file === 'sqlite') await expect(page.getByText('couldn’t open your notes')).toBeVisible();
    // It doesn't ask again and again while there is no connection.
    expect(failed).toBeLessThan(10);
    isOffline = false;
    await tryAgain(page);
    const skip = page.getByRole('button', { name: 'Skip the introduction' });
    if (file !== 'Introduction') {
      await page.getByRole('button', { name: 'Get started' }).click();
      await skip.click();
    }
    await expect(page.getByRole('textbox', { name: 'Note text' })).toBeFocused();
    await phone.close();
  });
}
