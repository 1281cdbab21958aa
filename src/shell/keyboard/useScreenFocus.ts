/** Phones move the focus to a new screen by themselves. */
export const useScreenFocus = (): void => {};
