import type { ImportSourceType } from '@/import/importDoc';

type Known = {
  readonly type: ImportSourceType;
  readonly extensions: readonly string[];
  readonly mime: RegExp;
};

/** The first that fits counts. */
const TYPES: readonly Known[] = [
  { type: 'pdf', extensions: ['pdf'], mime: /^application\/pdf$/ },
  { type: 'docx', extensions: ['docx'], mime: /wordprocessingml/ },
  { type: 'xlsx', extensions: ['xlsx'], mime: /spreadsheetml/ },
  { type: 'csv', extensions: ['csv', 'tsv'], mime: /^text\/csv$/ },
  { type: 'markdown', extensions: ['md', 'markdown'], mime: /^text\/markdown$/ },
  // Saved web pages are among them, alone or together with their pictures.
  {
    type: 'text',
    extensions: ['txt', 'html', 'htm', 'mhtml', 'mht'],
    mime: /^(?:text\/|multipart\/related$)/,
  },
  {
    type: 'scan',
    extensions: ['jpg', 'jpeg', 'png', 'heic', 'heif', 'webp'],
    mime: /^image\//,
  },
];

/** The type of a file by its name or its MIME type. Null if it can't be read. */
export function typeOf(name: string, mimeType = ''): ImportSourceType | null {
  const extension = /\.([a-z\d]+)$/.exec(name.toLowerCase())?.[1] ?? '';
  const mime = mimeType.toLowerCase();
  const known = TYPES.find((each) => each.extensions.includes(extension) || each.mime.test(mime));
  return known?.type ?? null;
}
