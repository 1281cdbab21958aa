import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';
import { printAsync, printToFileAsync } from 'expo-print';
import { PHOTO_MAX_EDGE } from '@/model/notes/photoSizes';
import { photoBase64, photoUri } from '../photos';
import { scalePicture } from '../photos/scalePicture';
import { shareFile } from '../shareFile';
import { joinPdfs } from './joinPdfs';
import type { FontAddress, PhotoSource, PrintHtml, SharePdf } from './types';

/**
 * The number of large photos that fit in a document at full size. The phone's browser takes at most 20 MB.
 * Base64 makes photos a third larger, and passing the document on does so again.
 */
const WHOLE_PHOTOS = 10;

/** With this many, scaled-down photos still have 250 dpi. */
export const mostPhotos = 2 * WHOLE_PHOTOS;

/** Paper sizes in points. */
const SIZES = { Letter: { width: 612, height: 792 }, A4: { width: 595, height: 842 } } as const;

export const printHtml: PrintHtml = (html, paper) => printAsync({ html, ...SIZES[paper] });

export const sharePdf: SharePdf = ({ name, title }, paper, documents, permit) => {
  const file = { name: `${name}.pdf`, mimeType: 'application/pdf', title };
  return shareFile(
    file,
    async (write) => {
      const pdfs = joinPdfs(write);
      let sheets = 0;
      for (const make of documents) {
        const { uri } = await printToFileAsync({ html: await make(sheets), ...SIZES[paper] });
        const made = new File(uri);
        try {
          const pdf = await made.bytes();
          if (documents.length === 1) return await write(pdf);
          sheets += await pdfs.add(pdf);
        } finally {
          made.delete();
        }
      }
      await pdfs.end();
    },
    permit,
  );
};

export const photoSource: PhotoSource = async (file, among) => {
  const uri = await photoUri(file);
  if (!uri) return null;
  const content =
    among > WHOLE_PHOTOS
      ? await scaledBase64(uri, PHOTO_MAX_EDGE * Math.sqrt(WHOLE_PHOTOS / among))
      : await photoBase64(file);
  return content && `data:image/jpeg;base64,${content}`;
};

async function scaledBase64(uri: string, edge: number): Promise<string> {
  const scaled = new File((await scalePicture(uri, Math.round(edge))).uri);
  try {
    return await scaled.base64();
  } finally {
    scaled.delete();
  }
}

export const fontAddress: FontAddress = async (font) => {
  const { localUri } = await Asset.fromModule(font as number).downloadAsync();
  if (!localUri) throw new Error('This font is not on the phone.');
  return `data:font/ttf;base64,${await new File(localUri).base64()}`;
};
