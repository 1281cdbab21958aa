import { notesIn, type ShareDoc } from './shareDoc';

type Size = { readonly lines: number; readonly letters: number };

/**
 * The longest word of Arabic, Indic, Thai or similar letters. A browser needs minutes to break a much longer one into
 * lines. Words of Latin or Chinese letters take no time.
 */
const LONGEST_WORD = 10_000;
const SLOW_LETTER_RE = /[\u0590-\u1fff]/;

const isEndless = (word: string): boolean =>
  word.length > LONGEST_WORD && SLOW_LETTER_RE.test(word);

/**
 * The largest note that a phone renders without a delay at every start: a list or plan of more than 4000 rows. Each
 * text counts as at least one line, also an id. Each number of a sketch counts as a letter.
 */
const NOTE: Size = { lines: 12_500, letters: 400_000 };
/** Larger, because a page is only rendered when the user opens it, and then note by note. */
const PAGE: Size = { lines: 40_000, letters: 1_200_000 };
/** Everything but the content, such as titles. Smaller, because lists show many at once. */
const HEAD: Size = { lines: 100, letters: 10_000 };

function sizeOf(value: unknown): Size & { readonly hasEndlessWord: boolean } {
  let lines = 0;
  let letters = 0;
  let hasEndlessWord = false;
  const add = (part: unknown): void => {
    if (typeof part === 'string') {
      lines += part.split('\n').length;
      letters += part.length;
      hasEndlessWord ||= part.length > LONGEST_WORD && part.split(/\s/).some(isEndless);
    } else if (typeof part === 'number') letters += 1;
    else for (const inner of Object.values(part ?? {})) add(inner);
  };
  add(value);
  return { lines, letters, hasEndlessWord };
}

const exceeds = (value: unknown, most: Size): boolean => {
  const { lines, letters, hasEndlessWord } = sizeOf(value);
  return hasEndlessWord || lines > most.lines || letters > most.letters;
};

/** Whether a document is so large that it would slow down the devices of the people it is shared with. */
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
