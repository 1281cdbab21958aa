import type { KeepOwnFiles } from './types';

const WORKER = '/worker.js';

export const keepOwnFiles: KeepOwnFiles = async () => {
  if (!('serviceWorker' in navigator)) return;
  // During development, cached files would hide changes.
  if (process.env.NODE_ENV === 'development') return leave();
  try {
    const options = { updateViaCache: 'none' } as const;
    const registration = await navigator.serviceWorker.register(WORKER, options);
    // Unlike `register`, this fails if the worker's file is gone from the server.
    await registration.update();
  } catch {
    await leaveIfGone();
  }
};

/** Removes the worker if the server no longer has it. Otherwise the cached version would always be shown. */
async function leaveIfGone(): Promise<void> {
  if (!(await navigator.serviceWorker.getRegistration())) return;
  const answer = await fetch(WORKER, { cache: 'no-store' }).catch(() => null);
  const type = answer?.headers.get('Content-Type') ?? '';
  if (!answer || answer.status >= 500 || (answer.ok && type.includes('javascript'))) return;
  await leave();
}

async function leave(): Promise<void> {
  const registration = await navigator.serviceWorker.getRegistration();
  if (!registration) return;
  await registration.unregister();
  await Promise.all((await caches.keys()).map((name) => caches.delete(name)));
}
