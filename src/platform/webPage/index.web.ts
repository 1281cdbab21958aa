import { ACCEPTED_FILES } from './acceptedFiles';
import { downloadPublic } from './downloadPublic';
import type { DownloadFile, ReadWebPage } from './types';

/** Most sites let no other site read theirs. */
export const readsAnySite: boolean = false;

/** Browsers let nobody read the pages of other sites. */
export const readWebPage: ReadWebPage = async () => null;

/** Only from sites that let others read them. A browser doesn't tell where a redirect leads. */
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
