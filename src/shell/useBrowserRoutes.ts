/** What a browser needs with each change of screen. Phones do all of it by themselves. */
export const useBrowserRoutes = (): void => {};
