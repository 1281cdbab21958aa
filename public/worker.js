// The service worker. It caches the application's files, so that it opens without a network. It doesn't handle notes.
//
// Each build has its own cache. It is filled in the background, and only used from the next start on, once it is
// complete. All files except the page have a hash of their content in their name. So a page always gets the files it
// was built with, no matter which cache has them.

/** Written by the build: its version, the files that a start may need, and all others. */
const { version, needed, others } = self.BUILD;

const PREFIX = 'vellumary ';
const STORE = PREFIX + version;
const PAGE = '/';

/** The previous version is kept, too, because a page that is still open may use it. */
const KEPT_VERSIONS = 2;

/** Addresses that aren't screens: files, the sharing server, and the link in its e-mails. */
const NO_SCREEN = /\.\w+$|^\/(rest|auth|realtime)\/v1\/|^\/auth-callback/;
const NAMED_FILE = /^\/(_expo|assets)\//;

/** On a developer's machine, the page always comes from the server, to show the latest build. */
const isOwnMachine = ['localhost', '127.0.0.1'].includes(location.hostname);

const isPage = (response) => response.headers.get('Content-Type')?.startsWith('text/html');

/** For a missing file, servers may respond with the page instead of an error. */
const isFile = (response) => response.ok && !isPage(response);

/**
 * Fetches a file. During an upload to the server, the browser may have cached the page in its place for a year. Then
 * this fetches it again without the cache.
 */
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
  // One after the other, to leave room for the user's own requests on a slow connection.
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
    // If the disk is full, only caching fails.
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
  // If the cache fails, fetch from the server.
  if (answer) event.respondWith(answer(request).catch(() => fetch(request)));
});

// On phones, only a service worker can show notifications. It tells the page when the user taps or closes one.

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
