/** A browser can have the application open in several windows, and only one may write the notes. */
export type OnlyWindow = {
  /** Whether the notes are this window's, which it then keeps until it closes. */
  isOnlyWindow(): Promise<boolean>;
  /** Resolves once the others are closed and the notes are this window's. */
  becomeOnlyWindow(): Promise<void>;
};
