import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm';
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm';
import { own } from '@/model/own';
import { copyToMemory } from './copyToMemory';

/** The character maps for Chinese, Japanese and Korean text, one file for each encoding. */
const maps = require.context('../../../node_modules/pdfjs-dist/cmaps', false, /\.bcmap$/);

/** Decoders for the pictures of scanned pages. */
const unpackers: Readonly<Record<string, string>> = {
  'jbig2.wasm': jbig2,
  'openjpeg.wasm': openjpeg,
};

/** Loads additional files for the PDF reader, each only when a PDF needs it. */
export class PdfHelpers {
  async fetch({ filename }: { readonly filename: string }): Promise<Uint8Array> {
    const name = `./${filename}`;
    const address = maps.keys().includes(name) ? maps<string>(name) : own(unpackers, filename);
    // The reader also requests fonts, but they are only needed to draw text.
    if (!address) throw new Error(`${filename} is not needed to read.`);
    const response = await fetch(await copyToMemory(address));
    return new Uint8Array(await response.arrayBuffer());
  }
}
