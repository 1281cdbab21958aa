import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block, NoteData, Page } from '@/model/records';

/** The id of the locked page with the notes that others took off a shared page. All devices of the user choose the same. */
export const keptPageId = (pageId: string): string => `${pageId.slice(0, 50)}-kept-own`;

/**
 * Puts notes that others took off a locked page on another locked page: in Saved, anyone who holds the phone could read
 * them. Notes that return to the shared page leave the other one, which is removed once it is empty.
 */
export function withKeptPage(
  pages: NoteData['pages'],
  from: Page | undefined,
  kept: readonly Block[],
  returned: readonly string[],
): NoteData['pages'] {
  if (!from) return pages;
  const id = keptPageId(from.id);
  const before = own(pages, id);
  const idsBefore = before?.blockIds ?? [];
  const blockIds = [
    ...idsBefore.filter((noteId) => !returned.includes(noteId)),
    ...(from.locked ? kept.map((note) => note.id) : []),
  ];
  if (before && blockIds.length === 0 && !before.subtitle) {
    const { [id]: _, ...others } = pages;
    return others;
  }
  if (isSame(blockIds, idsBefore)) return pages;
  const { title, createdAt, updatedAt } = from;
  const page = before ?? {
    id,
    title: `From ${title || UNTITLED_PAGE}`,
    subtitle: '',
    createdAt,
    updatedAt,
  };
  const isAdded = blockIds.length > idsBefore.length;
  return { ...pages, [id]: { ...page, blockIds, ...(isAdded && { locked: true }) } };
}
