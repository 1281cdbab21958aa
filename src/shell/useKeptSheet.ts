/** Only browsers are reloaded. */
export const useKeptSheet = (): void => {};
