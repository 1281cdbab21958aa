import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm';
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm';
import { own } from '@/model/own';
import { copyOf } from './copyOf';

/** A file for each way in which Chinese, Japanese and Korean letters are numbered. */
const maps = require.context('../../../node_modules/pdfjs-dist/cmaps', false, /\.bcmap$/);

/** What unpacks the pictures of scanned paper. */
const unpackers: Readonly<Record<string, string>> = {
  'jbig2.wasm': jbig2,
  'openjpeg.wasm': openjpeg,
};

/** Gives what reads PDFs the files that it asks for, one by one, where a PDF relies on them. */
export class PdfHelpers {
  async fetch({ filename }: { readonly filename: string }): Promise<Uint8Array> {
    const name = `./${filename}`;
    const address = maps.keys().includes(name) ? maps<string>(name) : own(unpackers, filename);
    // It also asks for fonts, which only drawing words needs.
    if (!address) throw new Error(`${filename} is not needed to read.`);
    const response = await fetch(await copyOf(address));
    return new Uint8Array(await response.arrayBuffer());
  }
}
