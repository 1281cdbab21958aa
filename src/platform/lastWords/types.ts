/**
 * A text that outlives a page which is closed while something is still unsaved. Nothing can be waited
 * for at that moment, so these calls have done their work when they return.
 */
export type LastWords = {
  /** Keeps the text in place of an earlier one. Without room for it nothing is kept. */
  keep(text: string): void;
  read(): string | null;
  forget(): void;
};
