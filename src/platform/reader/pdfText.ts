import { getDocument, type PDFPageProxy, PDFWorker, VerbosityLevel } from 'pdfjs-dist';
import { CharacterMaps } from './characterMaps';
import { fragmentsOfPage } from './fragmentsOfPage';
import type { ReadPages, TextFragment } from './types';

/** Runs of text in the longest book that anybody would want as a note, and more. */
const MOST_RUNS = 500_000;
const LONGEST_TIME = 20_000;

type Run = Parameters<typeof fragmentsOfPage>[0][number];

export async function pdfText(address: string): Promise<ReadPages> {
  const port = new Worker(new URL('./pdfWorker', window.location.href));
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stopped = new Promise<never>((_, reject) => {
    port.addEventListener('error', ({ message }) => reject(new Error(message)));
    timer = setTimeout(() => reject(new Error('The file takes too long to read.')), LONGEST_TIME);
  });
  try {
    return await Promise.race([readPages(address, port), stopped]);
  } finally {
    clearTimeout(timer);
    port.terminate();
  }
}

async function readPages(address: string, port: Worker): Promise<ReadPages> {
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
