import type { ForTesters } from './types';

// Tests run what everybody gets, and ask for the rest: localStorage.setItem('testers', '1')
export const FOR_TESTERS: ForTesters =
  process.env.NODE_ENV === 'development' || localStorage.getItem('testers') === '1';
