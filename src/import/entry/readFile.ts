import { type ImportDoc, ImportError } from '@/import/importDoc';
import { fileAt, pickFiles } from '@/platform/pickFile';
import { FILE_TOO_BIG, MAX_BYTES, NO_TYPE, OLDER_OFFICE } from './limits';
import { typeOf } from './typeOf';

export type FileToRead = {
  readonly address: string;
  readonly name: string;
  readonly mimeType?: string;
  readonly size?: number;
};

/** Reads a file at an address that the phone gave. The signal ends it. */
export async function readFile(
  { address, name, mimeType, size = 0 }: FileToRead,
  signal?: AbortSignal,
): Promise<ImportDoc> {
  const file = await fileAt(address);
  const type = typeOf(name, mimeType) ?? typeOf(file.name, file.mimeType);
  if (!type) {
    const isOlderOffice = /\.(?:doc|xls)$/i.test(name || file.name);
    throw new ImportError(isOlderOffice ? OLDER_OFFICE : NO_TYPE);
  }
  if (Math.max(size, file.size) > MAX_BYTES) throw new ImportError(FILE_TOO_BIG);
  const source = { type, name: name || file.name };
  const { readContent, readPaper } = await import('./readContent');
  if (type === 'pdf' || type === 'scan') return readPaper(address, source, signal);
  const bytes = await file.bytes();
  if (bytes.length > MAX_BYTES) throw new ImportError(FILE_TOO_BIG);
  return readContent(bytes, source);
}

const OFFERED = [
  'application/pdf',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'text/csv',
  'text/comma-separated-values',
  'text/markdown',
  'text/plain',
  'text/*',
  'multipart/related',
  'message/rfc822',
];

/** Lets the user choose a file, and reads it; null when they chose none. */
export async function pickFile(signal?: AbortSignal): Promise<ImportDoc | null> {
  const [picked] = await pickFiles({ types: OFFERED });
  return picked ? readFile(picked, signal) : null;
}
