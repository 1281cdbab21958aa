import type { ForTesters } from './types';

// Tests run what everybody gets, and ask for the rest: localStorage.setItem('testers', '1')
function isAskedFor(): boolean {
  try {
    return localStorage.getItem('testers') === '1';
  } catch {
    return false; // A browser that keeps nothing doesn't even let us look.
  }
}

export const FOR_TESTERS: ForTesters = process.env.NODE_ENV === 'development' || isAskedFor();
