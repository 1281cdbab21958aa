import type { LendEmoji } from './types';

/** Every phone has a font with emoji. */
export const lendEmoji: LendEmoji = () => {};
