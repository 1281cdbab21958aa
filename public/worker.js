// Keeps the application's own files, so that it opens without a network. The notes aren't its business.
//
// Each build has a store of its own. It is filled in the background, counts only once it is whole, and
// then serves from the next start on. All files but the page have their content's hash in their name, so
// a page always gets those it was built with, whichever version keeps them.

/** Written by the build: its name, the files that every start may need, and all others. */
const { version, needed, others } = self.BUILD;

const PREFIX = 'vellumary ';
const STORE = PREFIX + version;
const PAGE = '/';

/** A page that is still open may be one version behind. */
const KEPT_VERSIONS = 2;

/** Files, sharing's own server, and the way back from its e-mails. */
const NO_SCREEN = /\.\w+$|^\/(rest|auth|realtime)\/v1\/|^\/auth-callback/;
const NAMED_FILE = /^\/(_expo|assets)\//;

/** There the files are at hand, and whoever builds them wants to see the last ones. */
const isOwnMachine = ['localhost', '127.0.0.1'].includes(location.hostname);

const isPage = (response) => response.headers.get('Content-Type')?.startsWith('text/html');

/** Servers answer with the page where they have no such file. */
const isFile = (response) => response.ok && !isPage(response);

/** During an upload the browser may have kept such an answer for a year, so it is asked to forget it. */
async function fetchFile(request) {
  const response = await fetch(request);
  return isFile(response) ? response : fetch(request, { cache: 'reload' });
}

async function fill() {
  const store = await caches.open(STORE);
  const page = await fetch(PAGE, { cache: 'reload' });
  const files = [...(await page.clone().text()).matchAll(/(?:src|href)="(\/_expo\/[^"]+)"/g)];
  if (!page.ok || files.length === 0 || files.some(([, file]) => !needed.includes(file))) {
    throw new Error('The page is of another version.');
  }
  // One after the other, since somebody may be waiting for something else on a slow line.
  for (const file of needed) {
    const response = await fetchFile(file);
    if (!isFile(response)) throw new Error(`${file} is missing.`);
    await store.put(file, response);
  }
  for (const file of others) {
    const used = await caches.match(file, { ignoreVary: true });
    if (used) await store.put(file, used);
  }
  await store.put(PAGE, page);
}

async function forgetOldVersions() {
  const stores = (await caches.keys()).filter((name) => name.startsWith(PREFIX));
  const old = stores.filter((name) => name !== STORE).slice(0, 1 - KEPT_VERSIONS);
  await Promise.all(old.map((name) => caches.delete(name)));
}

async function answerPage(request) {
  const fromServer = () => fetch(request);
  if (isOwnMachine) {
    const page = await fromServer().catch(() => null);
    if (page) return page;
  }
  const store = await caches.open(STORE);
  return (await store.match(PAGE, { ignoreVary: true })) ?? fromServer();
}

async function answerFile(request) {
  const kept = await caches.match(request, { ignoreVary: true });
  if (kept) return kept;
  const response = await fetchFile(request);
  if (isFile(response)) {
    const copy = response.clone();
    // A full disk is no reason to go without the file.
    caches
      .open(STORE)
      .then((store) => store.put(request, copy))
      .catch(() => {});
  }
  return response;
}

self.addEventListener('install', (event) => {
  event.waitUntil(fill().then(() => self.skipWaiting()));
});

self.addEventListener('activate', (event) => {
  event.waitUntil(forgetOldVersions().then(() => self.clients.claim()));
});

self.addEventListener('fetch', (event) => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== location.origin) return;
  const isScreen = request.mode === 'navigate' && !NO_SCREEN.test(pathname);
  const answer = isScreen ? answerPage : NAMED_FILE.test(pathname) ? answerFile : null;
  // Whatever is wrong with the store, the server can still answer.
  if (answer) event.respondWith(answer(request).catch(() => fetch(request)));
});

// A page on a phone can't show notifications itself. It hears here what became of them.

async function tellPage({ data: notice }, how) {
  const pages = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  const [page] = pages;
  if (how === 'tapped') await (page ? page.focus() : self.clients.openWindow(PAGE));
  for (const each of pages) each.postMessage({ notice, how });
}

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(tellPage(event.notification, 'tapped'));
});

self.addEventListener('notificationclose', (event) => {
  event.waitUntil(tellPage(event.notification, 'closed'));
});
