import type { ForTesters } from './types';

// The browser tests use the production build, and turn this on with localStorage.setItem('testers', '1').
function isAskedFor(): boolean {
  try {
    return localStorage.getItem('testers') === '1';
  } catch {
    return false; // Some private windows throw on any access to the storage.
  }
}

export const FOR_TESTERS: ForTesters = process.env.NODE_ENV === 'development' || isAskedFor();
