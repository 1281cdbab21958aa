import { notesIn, type ShareDoc } from './shareDoc';

type Size = { readonly lines: number; readonly letters: number };

/**
 * How much a phone draws without making its user wait at every start: a list or plan of more than 4000 rows. Each
 * text has at least one line, also an id, and each number of a sketch counts as a letter.
 */
const NOTE: Size = { lines: 12_500, letters: 400_000 };
/** It isn't drawn before somebody opens it, and then note by note. */
const PAGE: Size = { lines: 40_000, letters: 1_200_000 };
/** Titles, and what stands beside them, are shown in lists, many at once. */
const HEAD: Size = { lines: 100, letters: 10_000 };

function sizeOf(value: unknown): Size {
  let lines = 0;
  let letters = 0;
  const add = (part: unknown): void => {
    if (typeof part === 'string') {
      lines += part.split('\n').length;
      letters += part.length;
    } else if (typeof part === 'number') letters += 1;
    else for (const inner of Object.values(part ?? {})) add(inner);
  };
  add(value);
  return { lines, letters };
}

const exceeds = (value: unknown, most: Size): boolean => {
  const { lines, letters } = sizeOf(value);
  return lines > most.lines || letters > most.letters;
};

/** Whether a document holds more than any device should have to show because somebody shares it. */
export function isTooLong(doc: ShareDoc): boolean {
  const heads: readonly unknown[] = [
    ...notesIn(doc).map((note) => ({ ...note, segments: [] })),
    ...(doc.kind === 'page' ? [{ ...doc.page, blockIds: [] }] : []),
  ];
  return (
    heads.some((head) => exceeds(head, HEAD)) ||
    notesIn(doc).some((note) => exceeds(note, NOTE)) ||
    exceeds(doc, PAGE)
  );
}
