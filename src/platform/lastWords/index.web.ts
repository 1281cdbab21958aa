import type { LastWords } from './types';

const KEY = 'vellumary-unsaved';

/** Returns null if the storage isn't available or full. */
function attempt<T>(use: () => T): T | null {
  try {
    return use();
  } catch {
    return null;
  }
}

export const lastWords: LastWords = {
  keep: (text) => void attempt(() => localStorage.setItem(KEY, text)),
  read: () => attempt(() => localStorage.getItem(KEY)),
  forget: () => void attempt(() => localStorage.removeItem(KEY)),
};
