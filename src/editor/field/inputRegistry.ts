import type { TextBoxHandle } from './types';

/** All mounted fields under their focus keys, to focus and measure them. */
export const inputRegistry = new Map<string, TextBoxHandle>();

/** Enters a field, and returns what takes it out again, unless a newer one took over its key. */
export function registerInput(focusKey: string, handle: TextBoxHandle): () => void {
  inputRegistry.set(focusKey, handle);
  return () => {
    if (inputRegistry.get(focusKey) === handle) inputRegistry.delete(focusKey);
  };
}
