import { ACCEPTED_FILES } from './acceptedFiles';
import { downloadPublic } from './downloadPublic';
import type { DownloadFile, ReadWebPage } from './types';

/** Browsers only read other sites that allow it, and most don't. */
export const readsAnySite: boolean = false;

/** Not supported in the browser, as hardly any site allows it. */
export const readWebPage: ReadWebPage = async () => null;

/** Works only for sites that allow it. Redirects fail, as the browser doesn't tell where they lead. */
export const downloadFile: DownloadFile = (address, most, signal) =>
  downloadPublic(address, most, (url) =>
    fetch(url, {
      headers: { Accept: ACCEPTED_FILES },
      credentials: 'omit',
      referrerPolicy: 'no-referrer',
      redirect: 'error',
      signal,
    }),
  );
