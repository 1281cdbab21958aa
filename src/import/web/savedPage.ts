import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { htmlToDoc } from './htmlToDoc';

export type SavedPage = {
  readonly html: string;
  /** Where it was saved from, if the browser wrote that down. */
  readonly url?: string;
};

/** An XML declaration may stand above it. */
const HTML_RE = /^\s*(?:<\?xml[^>]{0,200}>\s*)?<(?:!doctype html|html)\b/i;
const SAVED_FROM_RE = /<!-- saved from url=\(\d+\)(https?:\/\/\S+) -->/;

export const isHtml = (text: string): boolean => HTML_RE.test(text);

/** Reads a web page that was saved as a file. Null for any other text. */
export function savedPageToDoc(text: string, source: ImportSource): ImportDoc | null {
  const page = savedPage(text, source.name);
  if (!page) return null;
  const doc = htmlToDoc(page.html, { ...source, ...(page.url && { url: page.url }) });
  return /<img\b/i.test(page.html) ? { ...doc, hasPictures: true } : doc;
}

/**
 * The web page in a file that a browser saved, alone or together with its pictures. Null for any other text. Pages that
 * applications export may begin with any element, so for them the file name decides.
 */
export function savedPage(text: string, name = ''): SavedPage | null {
  if (isHtml(text) || /\.html?$/i.test(name))
    return pageFrom(text, SAVED_FROM_RE.exec(text.slice(0, 2000))?.[1]);
  const [head, ...parts] = mimeParts(text) ?? [];
  for (const part of parts) {
    const { name, body } = splitHead(part);
    if (!name('Content-Type').startsWith('text/html')) continue;
    const written = name('Content-Transfer-Encoding');
    const html = written === 'quoted-printable' ? unquoted(body) : body;
    return pageFrom(
      html,
      /^https?:\S+/.exec(splitHead(head ?? '').name('Snapshot-Content-Location'))?.[0],
    );
  }
  return null;
}

const pageFrom = (html: string, url: string | undefined): SavedPage => ({
  html,
  ...(url && { url }),
});

/** The MIME parts of a page that was saved with its pictures, after what stands before them. */
function mimeParts(text: string): string[] | null {
  const { name } = splitHead(text);
  const boundary = /^multipart\/related\b.*\bboundary="?([^";]+)/i.exec(name('Content-Type'))?.[1];
  return boundary ? text.split(`--${boundary}`) : null;
}

/** The MIME headers at the top, which may be folded over several lines, and the body below them. */
function splitHead(text: string) {
  const [top = ''] = /^\s*(?:\S[^\n]*\n(?:[ \t]+\S[^\n]*\n)*)*/.exec(text) ?? [];
  const lines = top.replace(/\r?\n[ \t]+/g, ' ').split(/\r?\n/);
  const name = (wanted: string): string => {
    const start = `${wanted.toLowerCase()}:`;
    const line = lines.find((each) => each.trimStart().toLowerCase().startsWith(start));
    return line?.slice(line.indexOf(':') + 1).trim() ?? '';
  };
  return { name, body: text.slice(top.length) };
}

/** In "quoted-printable", '=C3=A9' stands for the two bytes of an é, and '=' at its end joins a line to the next. */
function unquoted(text: string): string {
  const joined = text.replace(/=\r?\n/g, '');
  const bytes = new Uint8Array(joined.length);
  let size = 0;
  for (let at = 0; at < joined.length; at += 1) {
    const isCode = joined[at] === '=';
    bytes[size] = isCode
      ? Number.parseInt(joined.slice(at + 1, at + 3), 16)
      : joined.charCodeAt(at);
    if (isCode) at += 2;
    size += 1;
  }
  return new TextDecoder().decode(bytes.subarray(0, size));
}
