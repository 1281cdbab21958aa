import english from '@tesseract.js-data/eng/4.0.0_best_int/eng.traineddata.gz';
import { type Block, createWorker, OEM, type Worker } from 'tesseract.js';
import program from 'tesseract.js-core/tesseract-core-simd-lstm.wasm';
import { copyToMemory } from './copyToMemory';
import { eraseRules } from './eraseRules';
import { rejectOnAbort } from './rejectOnAbort';
import { sheetAt } from './sheetAt';
import type { ReadOptions, ReadPages, TextFragment } from './types';

/** Characters for which a list's bullet is mistaken. */
const BULLET = /^[•·*+°«»¢©eo]$/;
const NUMBER = /^\d{1,3}[.)]$/;
/** Characters for which the line between two table cells is mistaken. */
const RULE = /^[|/\\[\]{}()'"‘’“”_~.,:;!]{1,3}$/;

/** Draws the picture of a page. Called only when it is needed, as each uses much memory. */
export type DrawSheet = () => Promise<OffscreenCanvas>;

/** Reads pictures one after the other, each as a page. */
export const recognizeText = (
  addresses: readonly string[],
  options?: ReadOptions,
): Promise<ReadPages> =>
  recognizeSheets(
    addresses.map((address) => () => sheetAt(address)),
    options,
  );

export async function recognizeSheets(
  sheets: readonly DrawSheet[],
  { signal, onPage }: ReadOptions = {},
): Promise<ReadPages> {
  const worker = await startWorker();
  try {
    return await Promise.race([readSheets(sheets, worker, onPage), rejectOnAbort(signal)]);
  } finally {
    await worker.terminate();
  }
}

async function readSheets(
  sheets: readonly DrawSheet[],
  worker: Worker,
  onPage: ReadOptions['onPage'],
): Promise<ReadPages> {
  const fragments: TextFragment[] = [];
  for (const [index, draw] of sheets.entries()) {
    onPage?.(index + 1, sheets.length);
    const sheet = await draw();
    eraseRulesOn(sheet);
    const { data: found } = await worker.recognize(sheet, {}, { blocks: true, text: false });
    fragments.push(...fragmentsOfSheet(found.blocks ?? [], sheet, index + 1));
  }
  return { fragments, pages: sheets.length };
}

function eraseRulesOn(sheet: OffscreenCanvas): void {
  const context = sheet.getContext('2d');
  const picture = context?.getImageData(0, 0, sheet.width, sheet.height);
  if (!context || !picture) return;
  eraseRules(picture);
  context.putImageData(picture, 0, 0);
}

async function startWorker(): Promise<Worker> {
  const [script, core, letters] = await Promise.all([
    copyToMemory(require.unstable_resolveWorker('./pictureWorker')),
    copyToMemory(program, 'application/wasm'),
    // Android's build tools unpack this file and remove the ending of its name.
    copyToMemory(english).catch(() => copyToMemory(english.replace(/\.gz$/, ''))),
  ]);
  return new Promise((resolve, reject) => {
    createWorker('eng', OEM.LSTM_ONLY, {
      workerPath: `${script}#${core}`,
      workerBlobURL: false,
      // The package appends a file name to this address. After the # it has no effect.
      langPath: `${letters}#`,
      cacheMethod: 'none',
      errorHandler: reject, // Errors at the start are only reported here.
    }).then(resolve, reject);
  });
}

type Size = { readonly width: number; readonly height: number };

/** The words of a page. Each gets the height of its line, so that a dash and a capital are on the same line. */
function fragmentsOfSheet(
  blocks: readonly Block[],
  { width, height }: Size,
  page: number,
): TextFragment[] {
  const lines = blocks.flatMap(({ paragraphs }) => paragraphs.flatMap((found) => found.lines));
  return lines.flatMap(({ words: found, bbox: { y0, y1 } }) => {
    const isFar = (from?: number, to?: number) =>
      from === undefined || to === undefined || to - from > (y1 - y0) / 2;
    const words = found.filter(({ text, bbox }, at) => {
      const isApart =
        isFar(found[at - 1]?.bbox.x1, bbox.x0) && isFar(bbox.x1, found[at + 1]?.bbox.x0);
      return !(isApart && RULE.test(text));
    });
    return words.map(({ text, bbox: { x0, x1 } }, at) => {
      const next = words[at + 1];
      const isBullet = at === 0 && next !== undefined && BULLET.test(text);
      const isMark = isBullet || (at === 0 && NUMBER.test(text));
      return {
        text: isBullet ? '•' : text,
        x: x0 / width,
        y: y0 / height,
        // Extend a bullet or number to its item, or it would count as a column of its own.
        w: ((isMark && next ? next.bbox.x0 : x1) - x0) / width,
        h: (y1 - y0) / height,
        page,
      };
    });
  });
}
