import type { Secrets } from './types';

/** A browser has no safe. What it keeps for this address, no other address can read. */
export const secrets: Secrets = {
  get: async (name) => localStorage.getItem(name),
  set: async (name, value) => localStorage.setItem(name, value),
  remove: async (name) => localStorage.removeItem(name),
};
