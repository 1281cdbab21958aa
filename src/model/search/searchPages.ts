import { latestFirst } from '@/model/pages/pageOrder';
import { pageBlocks } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData, Page } from '@/model/records';
import { fold, searchWords } from '@/model/text/fold';
import { type Excerpt, excerptOf, lineToShow } from './excerpt';
import { type KindFilter, matchesFilter } from './matchesFilter';
import { bodyLines, noteText, titleLine } from './noteText';

export type PageHit = Excerpt & {
  readonly page: Page;
  /** The note that the excerpt is from. */
  readonly blockId?: string;
};

const foldedHead = perRecord(({ title, subtitle, tags = [] }: Page) => ({
  title: fold(title),
  subtitle: fold(subtitle),
  tags: fold(tags.join(' ')),
}));

const sortedByEdit = perRecord((pages: NoteData['pages']) =>
  Object.values(pages).sort(latestFirst),
);

/** The notes of a page to search: none for a locked one. */
const notesOn = (data: NoteData, { id, locked }: Page) => (locked ? [] : pageBlocks(data, id));

/**
 * The pages with every word of the query on them: first those found by their title, then the latest. With a
 * `kind`, only those with a note of that kind, also without a query.
 */
export function searchPages(
  data: NoteData,
  query: string,
  limit = 40,
  kind?: KindFilter,
): readonly PageHit[] {
  const words = searchWords(query);
  if (words.length === 0 && !kind) return [];
  const isNamed = (page: Page) => words.some((word) => foldedHead(page).title.includes(word));
  const pages = sortedByEdit(data.pages);
  const hits: PageHit[] = [];
  for (const named of [true, false]) {
    for (const page of pages) {
      if (hits.length >= limit) return hits;
      if (isNamed(page) !== named || !holdsAll(data, page, words)) continue;
      const ofKind = kind && notesOn(data, page).filter((block) => matchesFilter(block, kind));
      if (ofKind?.length !== 0) hits.push({ page, ...findOn(data, page, words, ofKind) });
    }
  }
  return hits;
}

function holdsAll(data: NoteData, page: Page, words: readonly string[]): boolean {
  const { title, subtitle } = foldedHead(page);
  const notes = notesOn(data, page);
  return words.every(
    (word) =>
      title.includes(word) ||
      (!page.locked && subtitle.includes(word)) ||
      notes.some((block) => noteText(block).folded.includes(word)),
  );
}

/** The excerpt to show for a page, and the note it is from: one of `ofKind`, when these are looked for. */
function findOn(
  data: NoteData,
  page: Page,
  words: readonly string[],
  ofKind?: readonly Block[],
): Omit<PageHit, 'page'> {
  const { subtitle, locked } = page;
  // A locked page's subtitle is kept secret, as in the lists of pages.
  if (locked) return { excerpt: '', matches: [] };
  const holdsOne = (folded: string) => words.some((word) => folded.includes(word));
  if (holdsOne(foldedHead(page).subtitle)) return excerptOf(subtitle, words);
  const notes = ofKind ?? notesOn(data, page).filter((block) => noteText(block).folded);
  const note = notes.find((block) => holdsOne(noteText(block).folded));
  if (!note && !ofKind && subtitle.trim()) return excerptOf(subtitle, words);
  const shown = note ?? notes[0];
  if (!shown) return { excerpt: '', matches: [] };
  return { blockId: shown.id, ...excerptOf(lineToShow(allLines(shown), words), words) };
}

const allLines = (block: Block) => {
  const title = titleLine(block);
  return title ? [title, ...bodyLines(block)] : bodyLines(block);
};

/**
 * The pages of a list in which every word of the query occurs in what the list shows of them (names, tags
 * and first words) or in the titles of their notes. An empty query returns the list itself.
 */
export function findPages(data: NoteData, pages: readonly Page[], query: string): readonly Page[] {
  const words = searchWords(query);
  if (words.length === 0) return pages;
  return pages.filter((page) => {
    const { title, subtitle, tags } = foldedHead(page);
    const texts = notesOn(data, page).map(noteText);
    const first = texts.find(({ folded }) => folded)?.folded ?? '';
    return words.every(
      (word) =>
        title.includes(word) ||
        tags.includes(word) ||
        (!page.locked && subtitle.includes(word)) ||
        first.includes(word) ||
        texts.some(({ folded, titleEnd }) => folded.slice(0, titleEnd).includes(word)),
    );
  });
}
