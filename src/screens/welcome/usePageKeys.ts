import type { PageKeys } from './pageKeys';

/** Phones need no keys: their pages are turned by swiping, or with the buttons. */
export const usePageKeys: PageKeys = () => ({});
