import type { KeepOwnFiles } from './types';

const WORKER = '/worker.js';

export const keepOwnFiles: KeepOwnFiles = async () => {
  if (!('serviceWorker' in navigator)) return;
  // Whoever works on the application wants to see each change.
  if (process.env.NODE_ENV === 'development') return leave();
  try {
    const options = { updateViaCache: 'none' } as const;
    const registration = await navigator.serviceWorker.register(WORKER, options);
    // Only this tells when there is no such file any more.
    await registration.update();
  } catch {
    await leaveIfGone();
  }
};

/** Where the server has no such file any more, the last one would show its own version for ever. */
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
