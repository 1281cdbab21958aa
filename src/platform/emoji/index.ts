import type { LendEmoji } from './types';

/** Each phone brings its own. */
export const lendEmoji: LendEmoji = () => {};
