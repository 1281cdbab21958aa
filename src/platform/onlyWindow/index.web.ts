import type { BecomeOnlyWindow } from './types';

const LOCK = 'vellumary';

// The browser takes the lock back when the window closes, however it closes.
const keepUntilClosed = () => new Promise<never>(() => {});

export const becomeOnlyWindow: BecomeOnlyWindow = (onElsewhere) =>
  new Promise((resolve, reject) => {
    const hold = () => {
      resolve();
      return keepUntilClosed();
    };
    const wait = async (lock: Lock | null) => {
      if (lock) return hold();
      onElsewhere();
      navigator.locks.request(LOCK, hold).catch(reject);
    };
    navigator.locks.request(LOCK, { ifAvailable: true }, wait).catch(reject);
  });
