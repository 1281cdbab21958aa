import type { OnlyWindow } from './types';

const LOCK = 'vellumary';
/** Where a window asks the one with the lock to release it. */
const TAKE_OVER = 'vellumary-take-over';

/** A reload saves everything and releases the lock, which goes to the window that already waits for it. */
function releaseWhenAsked(): void {
  new BroadcastChannel(TAKE_OVER).onmessage = () => location.reload();
}

/** Resolves to whether this window got the lock. The browser releases it when the window closes or crashes. */
const takeLock = (options: LockOptions) =>
  new Promise<boolean>((resolve) => {
    const keep = (lock: Lock | null) => {
      resolve(lock !== null);
      if (!lock) return;
      releaseWhenAsked();
      return new Promise<never>(() => {});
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

  takeOver: () => {
    const channel = new BroadcastChannel(TAKE_OVER);
    channel.postMessage(null);
    channel.close();
  },
};
