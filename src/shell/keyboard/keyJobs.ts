import type { Job } from '../startAll';

/** Jobs that make a real keyboard work in browsers. Phones need none of them. */
export const KEY_JOBS: readonly Job[] = [];
