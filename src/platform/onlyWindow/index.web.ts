import type { BecomeOnlyWindow } from './types';

const LOCK = 'vellumary';

// The browser takes the lock back when the window closes, however it closes.
const keepUntilClosed = () => new Promise<never>(() => {});

export const becomeOnlyWindow: BecomeOnlyWindow = (onElsewhere) =>
  new Promise((resolve) => {
    const hold = () => {
      resolve();
      return keepUntilClosed();
    };
    const wait = async (lock: Lock | null) => {
      if (lock) return hold();
      onElsewhere();
      return navigator.locks.request(LOCK, hold);
    };
    // Where there are no locks, the database itself keeps a second window out, only less kindly.
    if (!('locks' in navigator)) resolve();
    else navigator.locks.request(LOCK, { ifAvailable: true }, wait).catch(() => resolve());
  });
