'use dom';

import { useEffect } from 'react';
import { pdfText } from './pdfText';
import { recognizeText } from './recognizeText';
import type { ReadPages } from './types';

export type ReaderPageProps = {
  dom?: { readonly onRenderProcessGone: () => void };
  kind: 'pdf' | 'pictures';
  files: number;
  /** The next part of a file as Base64; empty at its end. */
  pieceOf: (file: number, from: number) => Promise<string>;
  onPage: (page: number, pages: number) => Promise<void>;
  onRead: (read: ReadPages) => Promise<void>;
  onFailure: (message: string) => Promise<void>;
};

/** An invisible web page in which a phone runs the same readers as the browser. */
export default function ReaderPage(props: ReaderPageProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page reads once.
  useEffect(() => {
    read(props).then(props.onRead, (error) => props.onFailure(String(error?.message ?? error)));
  }, []);
  return null;
}

async function read({ kind, files, pieceOf, onPage }: ReaderPageProps): Promise<ReadPages> {
  const addresses: string[] = [];
  for (let file = 0; file < files; file++) addresses.push(await take(file, pieceOf));
  const [first = ''] = addresses;
  return kind === 'pdf' ? pdfText(first, { onPage }) : recognizeText(addresses, { onPage });
}

async function take(file: number, pieceOf: ReaderPageProps['pieceOf']): Promise<string> {
  const pieces: Uint8Array<ArrayBuffer>[] = [];
  let from = 0;
  for (let piece = await pieceOf(file, from); piece; piece = await pieceOf(file, from)) {
    from += piece.length;
    pieces.push(Uint8Array.from(atob(piece), (character) => character.charCodeAt(0)));
  }
  return URL.createObjectURL(new Blob(pieces));
}
