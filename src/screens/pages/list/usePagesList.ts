import { useMemo } from 'react';
import { folderList } from '@/model/pages/folders';
import { listedPages } from '@/model/pages/listedPages';
import { pageEditedAt } from '@/model/pages/pageFigures';
import { effectiveSort, sortedPages, sortPagesBy } from '@/model/pages/pageOrder';
import { allTags, isSameTag } from '@/model/pages/tags';
import type { NoteData } from '@/model/records';
import { findPages } from '@/model/search/searchPages';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/** What the Pages tab shows. Each part is memoised by what it depends on. */
export function usePagesList(data: NoteData, query: string, chosenTag: string | undefined) {
  const all = useMemo(() => sortedPages(data), [data]);
  const tags = useMemo(() => allTags(all), [all]);
  const folders = useMemo(() => folderList(all), [all]);

  // A tag that no page has any more stays chosen, and counts again once it is back.
  const tag = tags.find((inUse) => chosenTag && isSameTag(inUse.tag, chosenTag))?.tag;
  const searching = query.trim() !== '';
  const showFiled = useNotes((notes) => notes.settings.pagesShowFiled);
  const focusPages = useUI((ui) => ui.focusPages);
  const { pages: listed, filed } = useMemo(
    () => listedPages(all, { tag, searching, showFiled, focusPages }),
    [all, tag, searching, showFiled, focusPages],
  );

  const chosenSort = useNotes((notes) => notes.settings.pagesSort);
  const sort = effectiveSort(chosenSort, listed);
  const pages = useMemo(() => {
    const editedAt = ({ id }: { id: string }) => pageEditedAt(data, id);
    // `listed` already is in the order of the latest edits.
    const ordered = sort === 'az' ? sortPagesBy(listed, sort, editedAt) : listed;
    return findPages(data, ordered, query);
  }, [data, listed, sort, query]);

  return { all, tags, tag, folders, searching, browsing: !searching && !tag, filed, sort, pages };
}
