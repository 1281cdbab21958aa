import { create } from 'zustand';
import type { ReaderPageProps } from './ReaderPage';
import { rejectOnAbort } from './rejectOnAbort';
import type { ReadOptions, ReadPages } from './types';

export type PageWork = Omit<ReaderPageProps, 'dom'> & { readonly id: number };

/** The files being read now. `ReaderPages` renders a page for each. */
export const usePageWork = create<readonly PageWork[]>(() => []);

/** Characters of Base64 per call, a multiple of 4. Much more at once would block the application. */
const PIECE = 400_000;

let lastId = 0;

/** Reads files, given as Base64, in an invisible page. Aborting removes the page, and so stops its work. */
export async function readInPage(
  kind: PageWork['kind'],
  files: readonly string[],
  { signal, onPage }: ReadOptions = {},
): Promise<ReadPages> {
  const id = ++lastId;
  const reading = new Promise<ReadPages>((resolve, reject) => {
    const work: PageWork = {
      id,
      kind,
      files: files.length,
      pieceOf: async (file, from) => files[file]?.slice(from, from + PIECE) ?? '',
      onPage: async (page, pages) => onPage?.(page, pages),
      onRead: async (read) => resolve(read),
      onFailure: async (message) => reject(new Error(message)),
    };
    usePageWork.setState((others) => [...others, work], true);
  });
  try {
    return await Promise.race([reading, rejectOnAbort(signal)]);
  } finally {
    usePageWork.setState((all) => all.filter((work) => work.id !== id), true);
  }
}
