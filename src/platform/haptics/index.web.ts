import type { Haptics } from './types';

// Computers have no haptics, and phones' browsers only vibrate, which is too coarse for a tick.
export const impact: Haptics['impact'] = () => {};
export const notify: Haptics['notify'] = () => {};
export const selection: Haptics['selection'] = () => {};
