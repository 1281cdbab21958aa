/** Not needed on phones, where going back closes sheets. */
export const useEscapeKey = (): void => {};
