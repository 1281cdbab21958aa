import { useMemo } from 'react';
import { otherSpellings } from '@/model/search/otherSpellings';
import { type NoteHit, searchNotes } from '@/model/search/searchNotes';
import { type PageHit, searchPages } from '@/model/search/searchPages';
import { howMany } from '@/model/text/howMany';
import { useTabData } from '@/ui/useTabData';
import { type FilterId, KIND_FILTERS } from './searchFilters';

export type Found = {
  /** Whether there is anything to look for. */
  readonly searching: boolean;
  /** The number of hits as text. It includes those that the filter hides. */
  readonly count: string;
  readonly notes: readonly NoteHit[];
  readonly pages: readonly PageHit[];
  /** The query that found them. Its amounts may be spelled in another way than the user typed them. */
  readonly query: string;
  /** Whether these are all hits: false when a limit cut them off. */
  readonly isAll: boolean;
};

const PAGES_LIMIT = 40;

const NONE = [] as const;

/** The hits of a search, memoised by the notes and the search. */
export function useSearch(typed: string, filter: FilterId): Found {
  const data = useTabData();
  return useMemo(() => {
    const kind = KIND_FILTERS.find((id) => id === filter);
    const hasQuery = typed.trim() !== '';
    const searching = hasQuery || kind !== undefined;
    const limit = kind ? 200 : 60;
    // On a page, notes are neither saved nor pinned by themselves.
    const isOfDays = kind === 'saved' || kind === 'pinned';
    const search = (query: string) => ({
      query,
      notes: searching ? searchNotes(data, query, limit, kind) : NONE,
      pages: isOfDays ? NONE : searchPages(data, query, PAGES_LIMIT, kind),
    });
    const hasHits = ({ notes, pages }: ReturnType<typeof search>) =>
      notes.length > 0 || pages.length > 0;
    let found = search(typed);
    // Each search goes through all notes, so stop at the first spelling with hits.
    for (const spelling of otherSpellings(typed)) {
      if (hasHits(found)) break;
      found = search(spelling);
    }
    const { query, notes, pages } = found;
    const counts = [
      countHits(notes.length, limit, 'note'),
      countHits(pages.length, PAGES_LIMIT, 'page'),
    ];
    return {
      searching,
      query,
      count: counts.filter(Boolean).join(' · '),
      notes: filter === 'pages' ? NONE : notes,
      pages: filter === 'notes' ? NONE : pages,
      isAll: notes.length < limit && pages.length < PAGES_LIMIT,
    };
  }, [data, typed, filter]);
}

/** countHits(60, 60, 'note') // '60+ notes', since there may be more than the limit */
function countHits(count: number, limit: number, thing: string): string {
  if (count === 0) return '';
  return count < limit ? howMany(count, thing) : `${count}+ ${thing}s`;
}
