import type { KeyValue } from './types';

export const keyValue: KeyValue = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  keys: async () => Object.keys(localStorage),
  remove: async (keys) => {
    for (const key of keys) localStorage.removeItem(key);
  },
};
