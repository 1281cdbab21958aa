import { router } from 'expo-router';

/** What is to happen on the page: a new note begins, or one comes into view. */
type PageParams = { readonly write?: 'new' } | { readonly block?: string };

/**
 * Opens a page in the tab of the pages, whichever is in front, with their list to go back to. One that
 * is in front there already isn't opened again.
 */
export const openAmongPages = (id: string, params: PageParams = {}) =>
  router.navigate({ pathname: '/(tabs)/(pages)/page/[id]', params: { id, ...params } }, AMONG);

const AMONG = { withAnchor: true };
