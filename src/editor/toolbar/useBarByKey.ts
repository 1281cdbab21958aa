/** The phone leads the keys of a real keyboard to the bar by itself. */
export const useBarByKey = (): void => {};
