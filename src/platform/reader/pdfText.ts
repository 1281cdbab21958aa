// Uses the package's legacy build, as some phones have an old browser.
import {
  getDocument,
  OPS,
  type PDFPageProxy,
  PDFWorker,
  VerbosityLevel,
} from 'pdfjs-dist/legacy/build/pdf.mjs';
import { copyToMemory } from './copyToMemory';
import { fragmentsOfPage } from './fragmentsOfPage';
import { PdfHelpers } from './pdfHelpers';
import { rejectOnAbort } from './rejectOnAbort';
import { LONGEST_SIDE } from './sheetAt';
import type { ReadOptions, ReadPages, TextFragment } from './types';

/** More runs of text than in any book that a user would import. */
const MOST_RUNS = 500_000;
/** Long enough for a phone to read a book. */
const LONGEST_TIME = 60_000;

type Run = Parameters<typeof fragmentsOfPage>[0][number];

/**
 * Reads the text of a PDF. Pages without text that have pictures count as scanned, and their text is
 * recognised.
 */
export async function pdfText(address: string, options: ReadOptions = {}): Promise<ReadPages> {
  const { signal, onPage } = options;
  const port = new Worker(await copyToMemory(require.unstable_resolveWorker('./pdfWorker')));
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    port.addEventListener('error', ({ message }) => reject(new Error(message)));
    timer = setTimeout(() => reject(new Error('The file takes too long to read.')), LONGEST_TIME);
  });
  try {
    const reading = readPages(address, port, onPage);
    const { scanned, ...read } = await Promise.race([reading, tooLate, rejectOnAbort(signal)]);
    clearTimeout(timer); // Recognising scanned pages takes much longer, but shows its progress.
    if (scanned.length === 0) return read;
    const fragments = await Promise.race([readScanned(scanned, options), tooLate]);
    return { ...read, fragments: [...read.fragments, ...fragments], hasPictures: true };
  } finally {
    clearTimeout(timer);
    port.terminate();
  }
}

async function readPages(
  address: string,
  port: Worker,
  onPage: ReadOptions['onPage'],
): Promise<ReadPages & { readonly scanned: readonly PDFPageProxy[] }> {
  const file = await getDocument({
    url: address,
    worker: PDFWorker.create({ port }),
    verbosity: VerbosityLevel.ERRORS,
    BinaryDataFactory: PdfHelpers,
    // Text is only read, not drawn.
    disableFontFace: true,
    useSystemFonts: false,
  }).promise;
  const pages: TextFragment[][] = [];
  const scanned: PDFPageProxy[] = [];
  let left = MOST_RUNS;
  for (let number = 1; number <= file.numPages; number++) {
    onPage?.(number, file.numPages);
    const page = await file.getPage(number);
    const runs = await runsOf(page, left);
    left -= runs.length;
    const { width, height, transform } = page.getViewport({ scale: 1 });
    pages.push(fragmentsOfPage(runs, { width, height, transform, number }));
    if (pages.at(-1)?.length === 0 && (await hasPicture(page))) scanned.push(page);
    else page.cleanup();
  }
  return { fragments: pages.flat(), pages: file.numPages, scanned };
}

const PICTURES = new Set<number>([
  OPS.paintImageXObject,
  OPS.paintInlineImageXObject,
  OPS.paintImageMaskXObject,
]);

async function hasPicture(page: PDFPageProxy): Promise<boolean> {
  const { fnArray } = await page.getOperatorList();
  return fnArray.some((step) => PICTURES.has(step));
}

async function readScanned(
  scanned: readonly PDFPageProxy[],
  options: ReadOptions,
): Promise<readonly TextFragment[]> {
  const { recognizeSheets } = await import('./recognizeText');
  const { fragments } = await recognizeSheets(
    scanned.map((page) => () => drawn(page)),
    options,
  );
  return fragments.map((fragment) => ({
    ...fragment,
    page: scanned[fragment.page - 1]?.pageNumber ?? fragment.page,
  }));
}

async function drawn(page: PDFPageProxy): Promise<OffscreenCanvas> {
  const { width, height } = page.getViewport({ scale: 1 });
  const viewport = page.getViewport({ scale: LONGEST_SIDE / Math.max(width, height) });
  const sheet = new OffscreenCanvas(Math.ceil(viewport.width), Math.ceil(viewport.height));
  const canvasContext = sheet.getContext('2d') as unknown as CanvasRenderingContext2D;
  await page.render({ canvas: null, canvasContext, viewport }).promise;
  page.cleanup();
  return sheet;
}

async function runsOf(page: PDFPageProxy, most: number): Promise<Run[]> {
  const runs: Run[] = [];
  const reader = page.streamTextContent().getReader();
  for (let read = await reader.read(); !read.done; read = await reader.read()) {
    for (const item of read.value.items) runs.push(item);
    if (runs.length > most) throw new Error('The file holds more text than can be read.');
  }
  return runs;
}
