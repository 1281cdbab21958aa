import { Asset } from 'expo-asset';
import { after } from '@/platform/clock';
import { photoUri } from '../photos';
import type { FontAddress, PhotoSource, PrintHtml, SharePdf } from './types';

/** A document names its photos here, and the browser reads them as it draws. */
export const mostPhotos = Number.POSITIVE_INFINITY;

/** Some browsers go on reading the document after they said that it is printed. */
const PRINTED_MS = 60_000;

// A page of its own would be taken for an advertisement, and the window's own page is not what is asked
// for: so the document stands in a frame that nobody sees.
export const printHtml: PrintHtml = async (html) => {
  const frame = document.createElement('iframe');
  frame.ariaHidden = 'true';
  frame.tabIndex = -1;
  Object.assign(frame.style, { position: 'fixed', width: 0, height: 0, border: 0, opacity: 0 });
  const isLoaded = new Promise((resolve) => frame.addEventListener('load', resolve));
  frame.srcdoc = html;
  document.body.append(frame);
  await isLoaded;
  const { contentDocument: page, contentWindow: window } = frame;
  // Nothing is drawn in a frame without a size, and so no font is asked for.
  await Promise.allSettled(Array.from(page?.fonts ?? [], (font) => font.load()));
  // The window's title is what a saved PDF is called.
  const title = document.title;
  document.title = page?.title ?? title;
  window?.print();
  document.title = title;
  after(PRINTED_MS, () => frame.remove());
};

export const sharePdf: SharePdf = async (_file, paper, documents, permit) => {
  for (const make of documents) await printHtml(await make(0), paper, permit);
};

export const photoSource: PhotoSource = photoUri;

export const fontAddress: FontAddress = async (font) =>
  new URL(Asset.fromModule(font as number).uri, document.baseURI).href;
