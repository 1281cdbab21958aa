import { fetch } from 'expo/fetch';
import { readPublicPage } from './readPublicPage';
import type { ReadWebPage } from './types';

export const readWebPage: ReadWebPage = (address, signal) =>
  readPublicPage(address, (url) =>
    fetch(url, {
      headers: { Accept: 'text/html' },
      credentials: 'omit',
      redirect: 'manual',
      signal,
    }),
  );
