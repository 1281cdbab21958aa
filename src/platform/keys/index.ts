import { requireOptionalNativeModule } from 'expo';
import type { Keys } from './types';

type KeysModule = {
  register(rows: readonly (readonly string[])[]): void;
  addListener(name: 'onKey', listener: (event: { id: string }) => void): { remove(): void };
};

/** Only builds that bring the module know shortcuts. */
const module = requireOptionalNativeModule<KeysModule>('Keys');

let isHeld = false;

export const keys: Keys = {
  available: module !== null,

  register: (shortcuts) => {
    try {
      module?.register(
        shortcuts.map(({ id, title, input, modifiers }) => [id, title, input, modifiers.join()]),
      );
    } catch {
      // Everything can be reached without them.
    }
  },

  nameOf: ({ input, modifiers }) =>
    ['Ctrl', modifiers.includes('shift') && 'Shift', input.toUpperCase()]
      .filter(Boolean)
      .join(' + '),

  whileWriting: [],

  // It tells of nothing but the press.
  released: async () => {},

  hold: () => {
    isHeld = true;
    return () => {
      isHeld = false;
    };
  },

  onKey: (handler) =>
    module?.addListener('onKey', ({ id }) => {
      if (!isHeld) handler(id);
    }) ?? { remove: () => {} },
};
