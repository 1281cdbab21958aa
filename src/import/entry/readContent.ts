// All that unpacks and parses files. It is loaded with the first import, not when the application starts.

import { notAZip } from '@/import/archive/limits';
import { type ImportDoc, ImportError, type ImportSource } from '@/import/importDoc';
import { decodeText } from '@/import/letters/decodeText';
import { docxToDoc } from '@/import/office/docxToDoc';
import { xlsxToDoc } from '@/import/office/xlsxToDoc';
import { fragmentsToDoc } from '@/import/scans/fragmentsToDoc';
import { parseText } from '@/import/text/parseText';
import { hasPictures } from '@/import/text/plainMarkdown';
import { tablesDoc } from '@/import/text/tablesDoc';
import { htmlToDoc } from '@/import/web/htmlToDoc';
import { isHtml, savedPageToDoc } from '@/import/web/savedPage';
import { parseCsv } from '@/model/text/parseCsv';
import { reader } from '@/platform/reader';
import { HAS_PASSWORD, NO_WORDS } from './limits';

/** Reads a PDF or a photo, which the platform opens by its address. */
export async function readPaper(
  address: string,
  source: ImportSource,
  signal?: AbortSignal,
): Promise<ImportDoc> {
  if (source.type === 'scan') {
    const { fragments } = await reader.recognizeText(address, { signal });
    return paperDoc(fragments, source);
  }
  const { fragments, pages, hasPictures } = await reader
    .pdfText(address, { signal })
    .catch((error: unknown) => {
      // On a phone, only the reader's message gets here.
      const isLocked = error instanceof Error && /\bpassword\b/i.test(error.message);
      throw isLocked ? new ImportError(HAS_PASSWORD) : error;
    });
  return paperDoc(fragments, { ...source, pages }, { sizesTell: !hasPictures });
}

function paperDoc(...[fragments, ...about]: Parameters<typeof fragmentsToDoc>): ImportDoc {
  if (fragments.length === 0) throw new ImportError(NO_WORDS);
  return fragmentsToDoc(fragments, ...about);
}

export async function readContent(bytes: Uint8Array, source: ImportSource): Promise<ImportDoc> {
  switch (source.type) {
    case 'docx':
      return docxToDoc(bytes, source);
    case 'xlsx':
      return xlsxToDoc(bytes, source);
    case 'csv':
      return tablesDoc([{ rows: parseCsv(await decodeText(bytes)) }], source);
    case 'markdown': {
      const text = await decodeText(bytes);
      const doc = parseText(text, source, { markdown: true });
      return hasPictures(text) ? { ...doc, hasPictures: true } : doc;
    }
    case 'text': {
      const text = await decodeText(bytes);
      return savedPageToDoc(text, source) ?? parseText(text, source);
    }
    default:
      throw notAZip();
  }
}

/** Reads what a server calls a page or a text. */
export async function readPage(
  bytes: Uint8Array,
  type: string,
  source: ImportSource,
): Promise<ImportDoc> {
  const charset = /charset=["']?([\w-]+)/.exec(type)?.[1];
  const text = await decodeText(bytes, charset);
  const isPage = type.includes('html') || isHtml(text);
  return isPage ? htmlToDoc(text, source) : parseText(text, source);
}
