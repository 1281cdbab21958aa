import { type ImportDoc, ImportError, type ImportSource } from '@/import/importDoc';
import { newId } from '@/model/newId';
import type { Millis } from '@/model/records';
import { decodeAddress } from '@/model/text/decodeAddress';
import { asFile } from '@/platform/asFile';
import { after } from '@/platform/clock';
import { downloadFile } from '@/platform/webPage';
import type { WebFile } from '@/platform/webPage/types';
import { MAX_BYTES, NO_LINK, NO_TYPE } from './limits';
import { normalizeUrl } from './normalizeUrl';
import { typeOf } from './typeOf';

/** For the whole download: a server could send single bytes endlessly. */
const LONGEST_WAIT: Millis = 30_000;

/** Pictures, sounds, films and archives. */
const NOTHING_TO_READ_RE = /^(?:image|audio|video|font)\/|zip|compressed|x-tar/;

/** Reads what a link leads to: a page, a PDF or another file. The signal ends it. */
export async function readLink(text: string, signal?: AbortSignal): Promise<ImportDoc> {
  const url = normalizeUrl(text);
  const file = url && (await inTime(signal, (stop) => downloadFile(url, MAX_BYTES, stop)));
  if (!file) throw new ImportError(NO_LINK);
  const { status, ok, type, bytes } = file;
  if (!ok) throw new ImportError(`That page couldn’t be opened (${status}).`);
  const isPdf = type.includes('pdf');
  if (!bytes) throw new ImportError(`That ${isPdf ? 'PDF' : 'page'} is over 5 MB.`);
  return readAnswer(url, { type, bytes }, signal);
}

type Answer = Pick<WebFile, 'type'> & { readonly bytes: Uint8Array };

async function readAnswer(
  url: string,
  { type, bytes }: Answer,
  signal?: AbortSignal,
): Promise<ImportDoc> {
  const { readContent, readPage, readPaper } = await import('./readContent');
  if (type.includes('pdf')) {
    const source: ImportSource = { type: 'pdf', name: fileName(url) || 'download.pdf', url };
    return asFile(bytes, `import-${newId()}.pdf`, (address) => readPaper(address, source, signal));
  }
  const [mimeType] = type.split(';');
  const kind = type.includes('html') ? null : typeOf(fileName(url), mimeType);
  if (kind === 'docx' || kind === 'xlsx' || kind === 'csv') {
    return readContent(bytes, { type: kind, name: fileName(url), url });
  }
  if (kind === 'scan' || NOTHING_TO_READ_RE.test(type)) throw new ImportError(NO_TYPE);
  const name = new URL(url).hostname.replace(/^www\./, '');
  return readPage(bytes, type, { type: 'link', name, url });
}

/** The file name at the end of a URL, without percent encoding. */
const fileName = (url: string): string =>
  decodeAddress(new URL(url).pathname.split('/').at(-1) ?? '');

/**
 * Runs a request with a time limit. After that it rejects with a message for the user, and after an abort with the
 * abort error.
 */
async function inTime<T>(
  signal: AbortSignal | undefined,
  run: (stop: AbortSignal) => Promise<T>,
): Promise<T> {
  const request = new AbortController();
  const stop = () => request.abort();
  const cancel = after(LONGEST_WAIT, stop);
  signal?.addEventListener('abort', stop);
  try {
    if (signal?.aborted) stop();
    return await run(request.signal);
  } catch (error) {
    const isLate = request.signal.aborted && !signal?.aborted;
    throw isLate ? new Error('The server took too long.', { cause: error }) : error;
  } finally {
    cancel();
    signal?.removeEventListener('abort', stop);
  }
}
