import type { OnlyWindow } from './types';

const LOCK = 'vellumary';

/** Resolves with whether the lock is ours. The browser takes it back when the window closes, however it closes. */
const takeLock = (options: LockOptions) =>
  new Promise<boolean>((resolve) => {
    const keep = (lock: Lock | null) => {
      resolve(lock !== null);
      return lock ? new Promise<never>(() => {}) : undefined;
    };
    // Where there are no locks, the database itself keeps a second window out, only less kindly.
    if (!('locks' in navigator)) resolve(true);
    else
      navigator.locks
        .request(LOCK, options, keep)
        .catch(() => resolve(options.signal?.aborted !== true));
  });

const isSeen = () => document.visibilityState === 'visible';

/**
 * Waits for the lock only while somebody looks. A window behind others would take the notes away as soon
 * as the one that has them is loaded again.
 */
async function takeLockOnceSeen(): Promise<boolean> {
  for (;;) {
    const turn = new AbortController();
    const turned = new Promise<void>((resolve) => {
      const look = () => resolve(turn.abort());
      document.addEventListener('visibilitychange', look, { once: true });
    });
    if (isSeen() && (await takeLock({ signal: turn.signal }))) return true;
    await turned;
  }
}

let taken: Promise<boolean> | null = null;

export const onlyWindow: OnlyWindow = {
  isOnlyWindow: () => {
    taken ??= takeLock({ ifAvailable: true });
    return taken;
  },

  becomeOnlyWindow: async () => {
    taken = takeLockOnceSeen();
    await taken;
  },
};
