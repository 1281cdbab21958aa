import type { LastWords } from './types';

/** A phone lets a save end after the user has left the application. */
export const lastWords: LastWords = { keep: () => {}, read: () => null, forget: () => {} };
