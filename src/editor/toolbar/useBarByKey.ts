/** Nothing to do on a phone: its system moves the focus to the bar. */
export const useBarByKey = (): void => {};
