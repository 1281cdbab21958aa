/** A phone's back key closes sheets by itself. */
export const useEscapeKey = (): void => {};
