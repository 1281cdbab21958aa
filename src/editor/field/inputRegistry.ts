import type { TextBoxHandle } from './types';

/** Every field on screen, under its focus key: for whoever must know where the keyboard is. */
export const inputRegistry = new Map<string, TextBoxHandle>();

/** Enters a field, and returns what takes it out again, unless a newer one took over its key. */
export function registerInput(focusKey: string, handle: TextBoxHandle): () => void {
  inputRegistry.set(focusKey, handle);
  return () => {
    if (inputRegistry.get(focusKey) === handle) inputRegistry.delete(focusKey);
  };
}
