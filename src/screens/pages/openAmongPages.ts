import { router } from 'expo-router';

/** What is to happen on the page: a new note begins, or one comes into view. */
type PageParams = { readonly write?: 'new' } | { readonly block?: string };

/** Opens a page in the tab of the pages, whichever is in front, with their list to go back to. */
export const openAmongPages = (id: string, params: PageParams = {}) =>
  router.push({ pathname: '/(tabs)/(pages)/page/[id]', params: { id, ...params } }, AMONG);

const AMONG = { withAnchor: true };
