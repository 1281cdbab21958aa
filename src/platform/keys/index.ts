import { requireOptionalNativeModule } from 'expo';
import type { Keys } from './types';

type KeysModule = {
  register(rows: readonly (readonly string[])[]): void;
  addListener(name: 'onKey', listener: (event: { id: string }) => void): { remove(): void };
};

/** Null in builds without this native module, which have no shortcuts. */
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
      // Everything works without shortcuts, too.
    }
  },

  keyNames: ({ input, modifiers }) =>
    ['Ctrl', modifiers.includes('shift') && 'Shift', input.toUpperCase()]
      .filter(Boolean)
      .join(' + '),

  whileWriting: [],

  // The module has no event for the release.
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
