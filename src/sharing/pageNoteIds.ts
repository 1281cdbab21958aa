// A note that is shared by itself is never on a shared page, too. Otherwise everything written in it would also reach the
// people on that page, even those whom its owner has removed from the note. But a page can have a note with the same id:
// a former member has put the copy that they kept on a page of theirs, or the user has moved the note to a page on one
// device and shared it on another. Then the note on the page gets a longer id on this device. In the page's document,
// which all members have, it keeps the original one.

import { own } from '@/model/own';
import type { NoteData, Page } from '@/model/records';

const LONGEST_ID = 64;

const suffixOf = (pageId: string): string => `-on-${pageId}`;

/** The id here of a note on a page, when a note that is shared by itself has its original id. */
export const longerId = (id: string, pageId: string): string =>
  (id + suffixOf(pageId)).slice(0, LONGEST_ID);

/** The id in the page's document of a note that is on the page here. */
export function idInDoc({ id: pageId, blockIds }: Pick<Page, 'id' | 'blockIds'>, id: string) {
  const suffix = suffixOf(pageId);
  if (!id.endsWith(suffix)) return id;
  const original = id.slice(0, -suffix.length);
  return blockIds.includes(original) ? id : original;
}

/** The notes of a page's document with the ids that they have here. */
export function withIdsHere<N extends { readonly id: string }>(
  { blocks }: NoteData,
  pageId: string,
  notes: readonly N[],
): readonly N[] {
  const ids = new Set(notes.map(({ id }) => id));
  return notes.map((note) => {
    const id = longerId(note.id, pageId);
    const isOther = own(blocks, note.id)?.shared || own(blocks, id)?.pageId === pageId;
    return isOther && !ids.has(id) ? { ...note, id } : note;
  });
}
