import { fetch } from 'expo/fetch';
import { ACCEPTED_FILES } from './acceptedFiles';
import { downloadPublic } from './downloadPublic';
import { readPublicPage } from './readPublicPage';
import type { DownloadFile, ReadWebPage } from './types';

/** Whether pages of all sites can be read. */
export const readsAnySite: boolean = true;

const request = (accept: string, signal: AbortSignal) => (url: string) =>
  fetch(url, {
    headers: { Accept: accept },
    credentials: 'omit',
    redirect: 'manual',
    signal,
  });

export const readWebPage: ReadWebPage = (address, signal) =>
  readPublicPage(address, request('text/html', signal));

export const downloadFile: DownloadFile = (address, most, signal) =>
  downloadPublic(address, most, request(ACCEPTED_FILES, signal));
