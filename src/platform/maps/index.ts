import type { Maps } from './types';

/** Neither Android nor browsers have such a map. */
export const maps: Maps = {
  available: false,
  eta: async () => null,
  search: async () => null,
};
