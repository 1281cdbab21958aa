/** A browser reads where it is. */
export const ReaderPages = () => null;
