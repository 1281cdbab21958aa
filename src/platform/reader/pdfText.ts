// Made for browsers of some years, too: a phone’s is as old as its owner leaves it.
import {
  getDocument,
  type PDFPageProxy,
  PDFWorker,
  VerbosityLevel,
} from 'pdfjs-dist/legacy/build/pdf.mjs';
import { CharacterMaps } from './characterMaps';
import { copyOf } from './copyOf';
import { fragmentsOfPage } from './fragmentsOfPage';
import type { ReadOptions, ReadPages, TextFragment } from './types';
import { whenStopped } from './whenStopped';

/** Runs of text in the longest book that anybody would want as a note, and more. */
const MOST_RUNS = 500_000;
/** A phone needs a while for a book. */
const LONGEST_TIME = 60_000;

type Run = Parameters<typeof fragmentsOfPage>[0][number];

export async function pdfText(
  address: string,
  { signal, onPage }: ReadOptions = {},
): Promise<ReadPages> {
  const port = new Worker(await copyOf(require.unstable_resolveWorker('./pdfWorker')));
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    port.addEventListener('error', ({ message }) => reject(new Error(message)));
    timer = setTimeout(() => reject(new Error('The file takes too long to read.')), LONGEST_TIME);
  });
  try {
    return await Promise.race([readPages(address, port, onPage), tooLate, whenStopped(signal)]);
  } finally {
    clearTimeout(timer);
    port.terminate();
  }
}

async function readPages(
  address: string,
  port: Worker,
  onPage: ReadOptions['onPage'],
): Promise<ReadPages> {
  const file = await getDocument({
    url: address,
    worker: PDFWorker.create({ port }),
    verbosity: VerbosityLevel.ERRORS,
    BinaryDataFactory: CharacterMaps,
    // Nothing is drawn.
    disableFontFace: true,
    useSystemFonts: false,
  }).promise;
  const pages: TextFragment[][] = [];
  let left = MOST_RUNS;
  for (let number = 1; number <= file.numPages; number++) {
    onPage?.(number, file.numPages);
    const page = await file.getPage(number);
    const runs = await runsOf(page, left);
    left -= runs.length;
    const { width, height, transform } = page.getViewport({ scale: 1 });
    pages.push(fragmentsOfPage(runs, { width, height, transform, number }));
    page.cleanup();
  }
  return { fragments: pages.flat(), pages: file.numPages };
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
