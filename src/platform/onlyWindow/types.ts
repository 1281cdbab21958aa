/**
 * Makes sure that only one window of the browser opens the notes, as two would overwrite each other's
 * changes.
 */
export type OnlyWindow = {
  /** Whether this window may open the notes. If so, no other may until it closes. */
  isOnlyWindow(): Promise<boolean>;
  /** Resolves when the other window has closed and this one may open the notes. */
  becomeOnlyWindow(): Promise<void>;
  /** Asks the window that has the notes to save and close them, so that this one may open them. */
  takeOver(): void;
};
