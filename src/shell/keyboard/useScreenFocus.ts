/** A phone moves its focus with its screens. */
export const useScreenFocus = (): void => {};
