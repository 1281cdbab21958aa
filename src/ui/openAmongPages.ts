import { router } from 'expo-router';

/** Begins a new note on the page, or scrolls to one. */
type PageParams = { readonly write?: 'new' } | { readonly block?: string };

/**
 * Opens a page in the Pages tab, from whatever tab is in front. "Back" leads to the list of pages. If the page
 * is already open there, it isn't opened a second time.
 */
export const openAmongPages = (id: string, params: PageParams = {}) =>
  router.navigate({ pathname: '/(tabs)/(pages)/page/[id]', params: { id, ...params } }, AMONG);

const AMONG = { withAnchor: true };
