const values = new Map<string, string>();

export default {
  getItem: async (key: string) => values.get(key) ?? null,
  setItem: async (key: string, value: string) => void values.set(key, value),
  multiRemove: async (keys: string[]) => {
    for (const key of keys) values.delete(key);
  },
};
