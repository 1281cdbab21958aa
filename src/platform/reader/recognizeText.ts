import english from '@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz';
import { type Block, createWorker, OEM, type Worker } from 'tesseract.js';
import { sheetAt } from './sheetAt';
import type { ReadPages, TextFragment } from './types';

/** What the dot before a list's item is taken for. */
const BULLET = /^[•·*+°«»¢©eo]$/;
const NUMBER = /^\d{1,3}[.)]$/;

/** Reads pictures one after the other, each as a page. */
export async function recognizeText(addresses: readonly string[]): Promise<ReadPages> {
  const worker = await startWorker();
  try {
    const fragments: TextFragment[] = [];
    for (const [index, address] of addresses.entries()) {
      const sheet = await sheetAt(address);
      const { data: found } = await worker.recognize(sheet, {}, { blocks: true, text: false });
      fragments.push(...fragmentsOfSheet(found.blocks ?? [], sheet, index + 1));
    }
    return { fragments, pages: addresses.length };
  } finally {
    await worker.terminate();
  }
}

function startWorker(): Promise<Worker> {
  return new Promise((resolve, reject) => {
    createWorker('eng', OEM.LSTM_ONLY, {
      workerPath: require.unstable_resolveWorker('./pictureWorker'),
      workerBlobURL: false,
      // A name is put behind this address, where servers take it for a question and ignore it.
      langPath: `${english}?`,
      cacheMethod: 'none',
      errorHandler: reject, // What fails at the start is told nowhere else.
    }).then(resolve, reject);
  });
}

type Size = { readonly width: number; readonly height: number };

/** Words as high as their whole line, so that a dash and a capital stand side by side. */
function fragmentsOfSheet(
  blocks: readonly Block[],
  { width, height }: Size,
  page: number,
): TextFragment[] {
  const lines = blocks.flatMap(({ paragraphs }) => paragraphs.flatMap((found) => found.lines));
  return lines.flatMap(({ words, bbox: { y0, y1 } }) =>
    words.map(({ text, bbox: { x0, x1 } }, at) => {
      const next = words[at + 1];
      const isBullet = at === 0 && next !== undefined && BULLET.test(text);
      const isMark = isBullet || (at === 0 && NUMBER.test(text));
      return {
        text: isBullet ? '•' : text,
        x: x0 / width,
        y: y0 / height,
        // A list's mark reaches up to its item, or it would stand in a column of its own.
        w: ((isMark && next ? next.bbox.x0 : x1) - x0) / width,
        h: (y1 - y0) / height,
        page,
      };
    }),
  );
}
