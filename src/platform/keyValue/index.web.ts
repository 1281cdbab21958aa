import type { KeyValue } from './types';

export const keyValue: KeyValue = {
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
};
