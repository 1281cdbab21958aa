import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';
import type { Secrets } from './types';

const options = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const secrets: Secrets = {
  get: (name) => getItemAsync(name, options),
  set: (name, value) => setItemAsync(name, value, options),
  remove: (name) => deleteItemAsync(name, options),
};
