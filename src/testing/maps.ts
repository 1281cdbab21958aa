import type { KeyValue } from '@/platform/keyValue/types';
import type { Secrets } from '@/platform/secrets/types';

/** A key-value store in a map that the test can inspect. */
export const mapAsKeyValue = (map: Map<string, string>): KeyValue => ({
  get: async (key) => map.get(key) ?? null,
  set: async (key, value) => void map.set(key, value),
  keys: async () => [...map.keys()],
  remove: async (keys) => {
    for (const key of keys) map.delete(key);
  },
});

export const mapAsSecrets = (map: Map<string, string>): Secrets => ({
  ...mapAsKeyValue(map),
  remove: async (name) => void map.delete(name),
});
