import type { ReadWebPage } from './types';

/** Browsers let nobody read the pages of other sites. */
export const readWebPage: ReadWebPage = async () => null;
