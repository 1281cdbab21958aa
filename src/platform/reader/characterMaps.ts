import { copyOf } from './copyOf';

/** A file for each way in which Chinese, Japanese and Korean letters are numbered. */
const maps = require.context('../../../node_modules/pdfjs-dist/cmaps', false, /\.bcmap$/);

/** Gives what reads PDFs the files that it asks for, one by one, where a PDF relies on them. */
export class CharacterMaps {
  async fetch({ filename }: { readonly filename: string }): Promise<Uint8Array> {
    const name = `./${filename}`;
    // It also asks for fonts, which only drawing needs.
    if (!maps.keys().includes(name)) throw new Error(`${filename} is not needed to read.`);
    const response = await fetch(await copyOf(maps<string>(name)));
    return new Uint8Array(await response.arrayBuffer());
  }
}
