/**
 * Stores a text with changes that are still unsaved when a page closes. All functions are synchronous, as the
 * browser waits for nothing at that moment.
 */
export type LastWords = {
  /** Replaces an earlier text. Does nothing if there is no room. */
  keep(text: string): void;
  read(): string | null;
  forget(): void;
};
