import { requireOptionalNativeModule } from 'expo';
import { File } from 'expo-file-system';
import { discard } from '../photos';
import { scalePicture } from '../photos/scalePicture';
import { takePicture } from '../photos/takePicture';
import { type PageWork, readInPage } from './readInPage';
import type { GroupLines, LineGroup, Reader, ReadOptions } from './types';

/** The length of the longer side: enough for small print on a whole sheet of paper. */
const LONGEST_SIDE = 3000;

export const reader: Reader = {
  pdfText: (address, options) => readFiles('pdf', [address], options),
  recognizeText: (address, options) => readPictures([address], options),
  isScanAvailable: async () => true,
  scanDocument: async ({ wantsMore, ...options }) => {
    const taken: string[] = [];
    try {
      do {
        const picture = await takePicture();
        if (!picture) break;
        taken.push(picture);
      } while (await wantsMore(taken.length));
      return taken.length === 0 ? null : await readPictures(taken, options);
    } finally {
      taken.forEach(discard);
    }
  },
};

const readFiles = async (
  kind: PageWork['kind'],
  addresses: readonly string[],
  options?: ReadOptions,
) =>
  readInPage(
    kind,
    await Promise.all(addresses.map((address) => new File(address).base64())),
    options,
  );

/** Converts the pictures to upright JPEGs first, as web pages can't read every format. */
async function readPictures(addresses: readonly string[], options?: ReadOptions) {
  options?.onPage?.(1, addresses.length);
  const sheets: string[] = [];
  try {
    for (const address of addresses) sheets.push((await scalePicture(address, LONGEST_SIDE)).uri);
    return await readFiles('pictures', sheets, options);
  } finally {
    sheets.forEach(discard);
  }
}

type LanguageModel = {
  modelAvailable?(): boolean | Promise<boolean>;
  groupLines?(lines: readonly string[]): Promise<readonly LineGroup[] | null>;
};

/** Null in builds without this native module. */
const model = requireOptionalNativeModule<LanguageModel>('VellumaryReader');

export const groupLinesOnDevice: GroupLines = async (lines) => {
  try {
    return ((await model?.modelAvailable?.()) && (await model?.groupLines?.(lines))) || null;
  } catch {
    return null;
  }
};
