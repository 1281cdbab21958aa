/** Only needed in browsers, where the user can reload the page. */
export const useKeptSheet = (): void => {};
