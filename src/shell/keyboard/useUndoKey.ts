/** Fingers press the "Undo" that is on screen. */
export const useUndoKey = (): void => {};
