/** Not needed in the browser, where the readers run in the application's own page. */
export const ReaderPages = () => null;
