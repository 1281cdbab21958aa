// Whatever unpacks and parses. It is loaded when the first file comes, and not with the application.

import { notAZip } from '@/import/archive/limits';
import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { docxToDoc } from '@/import/office/docxToDoc';
import { xlsxToDoc } from '@/import/office/xlsxToDoc';
import { fragmentsToDoc } from '@/import/scans/fragmentsToDoc';
import { parseCsv } from '@/import/text/parseCsv';
import { parseText } from '@/import/text/parseText';
import { tablesDoc } from '@/import/text/tablesDoc';
import { htmlToDoc } from '@/import/web/htmlToDoc';
import { reader } from '@/platform/reader';
import { decodeText } from './decodeText';

/** Reads a file of which only the address is taken. */
export async function readPaper(
  address: string,
  source: ImportSource,
  signal?: AbortSignal,
): Promise<ImportDoc> {
  if (source.type === 'scan') {
    const { fragments } = await reader.recognizeText(address, { signal });
    return fragmentsToDoc(fragments, source);
  }
  const { fragments, pages } = await reader.pdfText(address, { signal });
  return fragmentsToDoc(fragments, { ...source, pages });
}

export function readContent(bytes: Uint8Array, source: ImportSource): ImportDoc {
  switch (source.type) {
    case 'docx':
      return docxToDoc(bytes, source);
    case 'xlsx':
      return xlsxToDoc(bytes, source);
    case 'csv':
      return tablesDoc([{ rows: parseCsv(decodeText(bytes)) }], source);
    case 'markdown':
    case 'text':
      return parseText(decodeText(bytes), source, { markdown: source.type === 'markdown' });
    default:
      throw notAZip();
  }
}

const HTML_RE = /^\s*<(?:!doctype|html)/i;

/** Reads what a server calls a page or a text. */
export function readPage(bytes: Uint8Array, type: string, source: ImportSource): ImportDoc {
  const charset = /charset=["']?([\w-]+)/.exec(type)?.[1];
  const text = decodeText(bytes, charset);
  const isHtml = type.includes('html') || HTML_RE.test(text);
  return isHtml ? htmlToDoc(text, source) : parseText(text, source);
}
