import type { LastWords } from './types';

/** Not needed on a phone, where a save can finish after the user has left the application. */
export const lastWords: LastWords = { keep: () => {}, read: () => null, forget: () => {} };
