/** A user who has seen the introduction. */
const state = {
  data: { blocks: {}, days: {}, pages: {} },
  settings: { onboarded: true },
};
const values = new Map([['ruvo-store-v1', JSON.stringify({ state, version: 3 })]]);

export default {
  getItem: async (key: string) => values.get(key) ?? null,
  setItem: async (key: string, value: string) => void values.set(key, value),
  getAllKeys: async () => [...values.keys()],
  multiRemove: async (keys: string[]) => {
    for (const key of keys) values.delete(key);
  },
};
