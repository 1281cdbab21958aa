/** A phone's back key closes sheets by itself. */
export const useEscapeKey = (_sheets: readonly string[]): void => {};
