import { Asset } from 'expo-asset';
import { after } from '@/platform/clock';
import { photoUri } from '../photos';
import type { FontAddress, PhotoSource, PrintHtml, SharePdf } from './types';

/** No limit: the document only has the photos' addresses, and the browser loads them while printing. */
export const mostPhotos = Number.POSITIVE_INFINITY;

/** Some browsers still read the document after `print` has returned. */
const PRINTED_MS = 60_000;

// Prints from an invisible frame, as browsers would block a new window as a pop-up.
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
  // A frame without a size draws nothing, so the browser wouldn't load its fonts by itself.
  await Promise.allSettled(Array.from(page?.fonts ?? [], (font) => font.load()));
  // The window's title becomes the file name of a saved PDF.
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
