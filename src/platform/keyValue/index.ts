import Storage from 'expo-sqlite/kv-store';
import type { KeyValue } from './types';

export const keyValue: KeyValue = {
  get: (key) => Storage.getItem(key),
  set: (key, value) => Storage.setItem(key, value),
  keys: () => Storage.getAllKeys(),
  remove: (keys) => Storage.multiRemove([...keys]),
};
