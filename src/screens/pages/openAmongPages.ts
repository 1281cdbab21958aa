import { router } from 'expo-router';

/** Opens a page in the tab of the pages, whichever is in front, with their list to go back to. */
export const openAmongPages = (id: string, params: { readonly write?: 'new' } = {}) =>
  router.push({ pathname: '/(tabs)/(pages)/page/[id]', params: { id, ...params } }, AMONG);

const AMONG = { withAnchor: true };
