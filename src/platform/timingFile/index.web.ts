import type { WriteTimings } from './types';

// Not needed in the browser, where the console has the measurements.
export const writeTimings: WriteTimings = () => {};
