import { create } from 'zustand';
import type { ReaderPageProps } from './ReaderPage';
import type { ReadOptions, ReadPages } from './types';
import { whenStopped } from './whenStopped';

export type PageWork = Omit<ReaderPageProps, 'dom'> & { readonly id: number };

/** What is being read now, each in a page of its own that `ReaderPages` keeps. */
export const usePageWork = create<readonly PageWork[]>(() => []);

/** A whole number of Base64's groups. Much more at once would hold everything else up. */
const PIECE = 400_000;

let lastId = 0;

/** Has a hidden page read files, given as Base64. Once stopped, the page is gone and its work with it. */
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
    return await Promise.race([reading, whenStopped(signal)]);
  } finally {
    usePageWork.setState((all) => all.filter((work) => work.id !== id), true);
  }
}
