import type { PageKeys } from './pageKeys';

/** A phone's pages are turned by swiping, or with their buttons. */
export const usePageKeys: PageKeys = () => ({});
