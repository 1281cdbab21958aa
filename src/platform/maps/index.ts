import type { Maps } from './types';

/** Neither Android nor a browser has one: whoever asks goes on without an answer. */
export const maps: Maps = {
  available: false,
  eta: async () => null,
  search: async () => null,
};
