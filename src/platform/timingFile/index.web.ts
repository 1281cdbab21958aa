import type { WriteTimings } from './types';

// The browser's own tools measure better, and the console has the marks too.
export const writeTimings: WriteTimings = () => {};
