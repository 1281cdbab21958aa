import { perRecord } from '@/model/perRecord';
import type { NoteData, Page } from '@/model/records';
import { fold, searchWords } from '@/model/text/fold';
import { pageSnippet } from './pageFigures';
import { pageBlocks } from './pages';

/** The pages with every word of the query in them, or the list itself when the query has none. */
export function findPages(data: NoteData, pages: readonly Page[], query: string): readonly Page[] {
  const words = searchWords(query);
  if (words.length === 0) return pages;
  return pages.filter((page) => {
    const text = searchText(data, page);
    return words.every((word) => text.includes(word));
  });
}

/** Kept from one typed character to the next. */
const searchTexts = perRecord((_: NoteData) => new Map<string, string>());

function searchText(data: NoteData, page: Page): string {
  const texts = searchTexts(data);
  const known = texts.get(page.id);
  if (known !== undefined) return known;
  const made = fold([page.title, ...wordsInside(data, page), page.tags?.join(' ')].join('\n'));
  texts.set(page.id, made);
  return made;
}

/** A locked page isn't found by what is written on it. */
function wordsInside(data: NoteData, { id, subtitle, locked }: Page): string[] {
  if (locked) return [];
  const titles = pageBlocks(data, id).map(({ title }) => title);
  return [subtitle, pageSnippet(data, id), titles.join(' ')];
}
