import type { OnlyWindow } from './types';

const LOCK = 'vellumary';

/** Resolves to whether this window got the lock. The browser releases it when the window closes or crashes. */
const takeLock = (options: LockOptions) =>
  new Promise<boolean>((resolve) => {
    const keep = (lock: Lock | null) => {
      resolve(lock !== null);
      return lock ? new Promise<never>(() => {}) : undefined;
    };
    // Without support for locks, a second window fails to open the database, only with a less helpful message.
    if (!('locks' in navigator)) resolve(true);
    else
      navigator.locks
        .request(LOCK, options, keep)
        .catch(() => resolve(options.signal?.aborted !== true));
  });

const isVisible = () => document.visibilityState === 'visible';

/**
 * Waits for the lock only while this window is visible. Otherwise a hidden one would take the notes when the user
 * reloads the window that has them.
 */
async function takeLockWhenVisible(): Promise<boolean> {
  for (;;) {
    const waiting = new AbortController();
    const visibilityChanged = new Promise<void>((resolve) => {
      const stopWaiting = () => resolve(waiting.abort());
      document.addEventListener('visibilitychange', stopWaiting, { once: true });
    });
    if (isVisible() && (await takeLock({ signal: waiting.signal }))) return true;
    await visibilityChanged;
  }
}

let taken: Promise<boolean> | null = null;

export const onlyWindow: OnlyWindow = {
  isOnlyWindow: () => {
    taken ??= takeLock({ ifAvailable: true });
    return taken;
  },

  becomeOnlyWindow: async () => {
    taken = takeLockWhenVisible();
    await taken;
  },
};
