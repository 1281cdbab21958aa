import type { LastWords } from './types';

const KEY = 'vellumary-unsaved';

/** Some windows hide their storage, and all of them limit it. */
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
