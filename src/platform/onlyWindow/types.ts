/**
 * Resolves once this is the only open Vellumary, which it then stays. Until then another window has
 * the notes, and `onElsewhere` is called once so that the user can be told.
 */
export type BecomeOnlyWindow = (onElsewhere: () => void) => Promise<void>;
