import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { blockPlainText } from '@/model/notes/plainText';
import type { Block } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

const TITLES = 3;

/** What a note is called where it isn't shown itself. */
export const titleOf = (note: Block): string =>
  visibleText(note.title).trim() || DEFAULT_TEXT_TITLE;

/** The titles of a day's notes, each once: 'Shopping · My Note'. */
export const titlesOf = (notes: readonly Block[]): string =>
  [...new Set(notes.map(titleOf))].slice(0, TITLES).join(' · ');

/** The beginning of a day's first note on one line: 'eggs, milk'. */
export const previewOf = ([first]: readonly Block[]): string =>
  first
    ? visibleText(blockPlainText(first))
        .trim()
        .replace(/\s*\n\s*/g, ', ')
    : '';
