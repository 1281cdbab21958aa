import type { Secrets } from './types';

/** Browsers have no secure store. At least, other sites can't read this one. */
export const secrets: Secrets = {
  get: async (name) => localStorage.getItem(name),
  set: async (name, value) => localStorage.setItem(name, value),
  remove: async (name) => localStorage.removeItem(name),
};
