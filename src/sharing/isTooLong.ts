import { notesIn, type ShareDoc } from './shareDoc';

type Size = { readonly texts: number; readonly letters: number };

/**
 * How much a phone draws without making its user wait at every start: a list of about 5000 rows. Their ids are
 * texts, too, and each number of a sketch counts as a letter.
 */
const NOTE: Size = { texts: 10_000, letters: 300_000 };
/** It isn't drawn before somebody opens it, and then note by note. */
const PAGE: Size = { texts: 40_000, letters: 1_200_000 };
/** Titles stand in lists, many at once. */
const TITLE_LETTERS = 10_000;

function sizeOf(value: unknown): Size {
  let texts = 0;
  let letters = 0;
  const add = (part: unknown): void => {
    if (typeof part === 'string') {
      texts += 1;
      letters += part.length;
    } else if (typeof part === 'number') letters += 1;
    else for (const inner of Object.values(part ?? {})) add(inner);
  };
  add(value);
  return { texts, letters };
}

const exceeds = (value: unknown, most: Size): boolean => {
  const { texts, letters } = sizeOf(value);
  return texts > most.texts || letters > most.letters;
};

/** Whether a document holds more than any device should have to show because somebody shares it. */
export function isTooLong(doc: ShareDoc): boolean {
  const heads: readonly unknown[] = [
    ...notesIn(doc).map((note) => ({ ...note, segments: [] })),
    ...(doc.kind === 'page' ? [{ ...doc.page, blockIds: [] }] : []),
  ];
  return (
    heads.some((head) => sizeOf(head).letters > TITLE_LETTERS) ||
    notesIn(doc).some((note) => exceeds(note, NOTE)) ||
    exceeds(doc, PAGE)
  );
}
