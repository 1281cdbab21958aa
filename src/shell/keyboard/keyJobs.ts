import type { Job } from '../startAll';

/** What a real keyboard needs in a browser. Phones do all of it by themselves. */
export const KEY_JOBS: readonly Job[] = [];
