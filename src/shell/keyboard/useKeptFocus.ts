/** A phone finds the next place for the focus by itself. */
export const useKeptFocus = (): void => {};
