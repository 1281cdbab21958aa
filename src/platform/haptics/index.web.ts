import type { Haptics } from './types';

// A computer has nothing to feel, and a browser's vibration is a buzz where a tick is meant.
export const impact: Haptics['impact'] = () => {};
export const notify: Haptics['notify'] = () => {};
export const selection: Haptics['selection'] = () => {};
