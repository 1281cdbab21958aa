// Sends pages to the printer, and pages and books out of the application as PDFs.

import { own } from '@/model/own';
import { openNotes } from '@/model/pages/openNotes';
import { pageBlocks } from '@/model/pages/pages';
import type { NoteData } from '@/model/records';
import { fileName } from '@/model/text/fileName';
import { readLocale } from '@/platform/locale';
import { inSlices } from '@/platform/nextTurn/pace';
import { fontAddress, mostPhotos, photoSource, printHtml, sharePdf } from '@/platform/paper';
import type { PaperSize } from '@/platform/paper/types';
import { grantPermit, type Permit } from '@/platform/permit';
import { useNotes } from '@/state/useNotes';
import { FONT_ASSETS } from '@/theme/fontAssets';
import { bookHtml, bookPieces, type DayRange } from './bookOfDays';
import { callSheetHtml } from './callSheet';
import { pageHtml } from './pageHtml';
import { PHOTO_RE } from './segmentHtml';

/** The usual paper size in the phone's region. */
export const usualPaper = (): PaperSize =>
  /^(?:en-US|en-CA|es-MX)/.test(readLocale().tag) ? 'Letter' : 'A4';

/** Whether a page has a plan for a crew. */
export const canCallSheet = (data: NoteData, pageId: string): boolean =>
  pageBlocks(data, pageId).some(({ segments }) => segments.some(({ type }) => type === 'timeline'));

export async function printPage(pageId: string, footer: boolean, permit: Permit): Promise<void> {
  await printHtml(await pageDocument(pageId, footer), usualPaper(), permit);
}

/** Shares a page as a PDF, or its call sheet when a paper size is given. */
export async function sharePagePdf(
  pageId: string,
  footer: boolean,
  paper: PaperSize | undefined,
  permit: Permit,
): Promise<void> {
  const title = own(useNotes.getState().data.pages, pageId)?.title ?? '';
  const file = { name: fileName(title, 'Vellumary page'), title: 'Save as PDF' };
  await sharePdf(file, paper ?? usualPaper(), [() => pageDocument(pageId, footer, paper)], permit);
}

async function pageDocument(pageId: string, footer: boolean, paper?: PaperSize): Promise<string> {
  const options = { footer, fontCss: await fontCss() };
  const { data } = useNotes.getState();
  return withPhotos(
    paper ? callSheetHtml(data, pageId, { ...options, paper }) : pageHtml(data, pageId, options),
  );
}

/** Tells how many of its photos a book has by now, and how many it will have. */
type OnPhoto = (done: number, all: number) => void;

export async function shareBookPdf(
  range: DayRange,
  withPages: boolean,
  footer: boolean,
  onPhoto: OnPhoto,
): Promise<void> {
  const css = await fontCss();
  const pieces: string[] = [];
  const pace = inSlices(() => {});
  for (const piece of bookPieces(openNotes(useNotes.getState().data), range, withPages)) {
    pieces.push(piece);
    await pace(0);
  }
  const parts = inDocuments(pieces);
  const all = parts.reduce((sum, part) => sum + photosIn(part.join('')).length, 0);
  let done = 0;
  const documents = parts.map((part, index) => (sheetsBefore: number) => {
    const options = { footer: footer && index === parts.length - 1, fontCss: css };
    return withPhotos(bookHtml(range, part, options, sheetsBefore), () => onPhoto(++done, all));
  });
  const file = { name: fileName(`Vellumary ${range.label}`, ''), title: 'Save the PDF book' };
  await sharePdf(file, usualPaper(), documents, grantPermit('locked pages are left out'));
}

/** The pieces of a book in as few documents as can hold their photos. */
function inDocuments(pieces: readonly string[]): readonly (readonly string[])[] {
  const documents: string[][] = [];
  let photos = Number.POSITIVE_INFINITY;
  for (const piece of pieces) {
    const more = photosIn(piece).length;
    photos += more;
    const latest = documents.at(-1);
    if (latest && photos <= mostPhotos) latest.push(piece);
    else {
      documents.push([piece]);
      photos = more;
    }
  }
  return documents;
}

const photosIn = (html: string): readonly string[] => [
  ...new Set(Array.from(html.matchAll(PHOTO_RE), ([, file = '']) => file)),
];

/** Puts the photos in their places. One that can't be read leaves its place empty. */
async function withPhotos(html: string, onPhoto = () => {}): Promise<string> {
  const files = photosIn(html);
  const addresses = new Map<string, string | null>();
  for (const file of files) {
    addresses.set(file, await photoSource(file, files.length).catch(() => null));
    onPhoto();
  }
  return html.replace(PHOTO_RE, (_, file: string) => `src="${addresses.get(file) ?? ''}"`);
}

/** The errors of phones when the user closes the print or share dialog. They need no message. */
const CANCELLED_RE = /did not complete|incomplete|cancel/i;

export const wasCancelled = (error: unknown): boolean =>
  error instanceof Error && CANCELLED_RE.test(error.message);

let font: Promise<string> | null = null;

/** The writing font for documents, cached. If it can't be read, documents are printed in another font. */
function fontCss(): Promise<string> {
  font ??= Promise.all([fontFace(400, 'GeistMono_400Regular'), fontFace(700, 'GeistMono_700Bold')])
    .then((faces) => faces.join('\n'))
    .catch(() => {
      font = null;
      return '';
    });
  return font;
}

async function fontFace(weight: number, face: string): Promise<string> {
  const address = await fontAddress(own(FONT_ASSETS, face) ?? '');
  return `@font-face { font-family: 'Geist Mono'; font-weight: ${weight}; src: url('${address}'); }`;
}
