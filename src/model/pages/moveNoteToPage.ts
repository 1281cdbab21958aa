import { newId } from '@/model/newId';
import { titleIsEmpty } from '@/model/notes/emptiness';
import { insertOnDay, removeBlock, withBlocks } from '@/model/notes/noteOperations';
import { blockPlainText } from '@/model/notes/plainText';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData, Page } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { cutText } from '@/model/text/wholeCharacters';
import { makePage, UNTITLED_PAGE } from './pages';

const NEW_TITLE_MAX = 60;

export type MoveTarget = { readonly pageId: string } | { readonly newPage: true };

/** What it takes to undo a move to a page. */
export type PageMoveSnapshot = {
  /** The note as it was before. */
  readonly block: Block;
  readonly dayKey: DayKey;
  readonly index: number;
  readonly stubId: string;
  readonly pageId: string;
  readonly createdPage: boolean;
};

/**
 * Moves a day's note to the end of a page and leaves a stub in its place. Null when the note is on
 * no day, is shared, or the page doesn't exist.
 */
export function moveNoteToPage(
  data: NoteData,
  noteId: string,
  target: MoveTarget,
  updatedAt: Millis,
): { readonly data: NoteData; readonly snapshot: PageMoveSnapshot } | null {
  const block = own(data.blocks, noteId);
  if (!block || !canMoveToPage(block)) return null;
  const { dayKey } = block;
  const dayIds = own(data.days, dayKey) ?? [];
  const index = dayIds.indexOf(noteId);
  const createdPage = 'newPage' in target;
  const page = createdPage
    ? makePage(pageTitleFor(block), updatedAt)
    : own(data.pages, target.pageId);
  if (index < 0 || !page) return null;

  // A new page carries the note's title from now on.
  const title = createdPage && !titleIsEmpty(block.title) ? '' : block.title;
  const moved: Block = { ...block, title, pageId: page.id, updatedAt };
  const stub = makeStub(block, page, updatedAt);
  return {
    data: withBlocks(
      {
        blocks: data.blocks,
        days: { ...data.days, [dayKey]: dayIds.map((id) => (id === noteId ? stub.id : id)) },
        pages: {
          ...data.pages,
          [page.id]: { ...page, blockIds: [...page.blockIds, noteId], updatedAt },
        },
      },
      [moved, stub],
    ),
    snapshot: { block, dayKey, index, stubId: stub.id, pageId: page.id, createdPage },
  };
}

/** A shared note can't move to a page: the others have it as a note, not on a page. */
export const canMoveToPage = ({ pageId, movedTo, standalone, shared }: Block): boolean =>
  !(pageId || movedTo || standalone || shared);

/** The note's title, else the beginning of its text. */
function pageTitleFor(block: Block): string {
  const title = visibleText(block.title.trim());
  if (!titleIsEmpty(title)) return title;
  const [firstLine = ''] = blockPlainText(block).split('\n', 1);
  return cutText(firstLine.trim(), NEW_TITLE_MAX) || UNTITLED_PAGE;
}

const makeStub = (block: Block, page: Page, updatedAt: number): Block => ({
  id: newId(),
  dayKey: block.dayKey,
  createdAt: block.createdAt,
  updatedAt,
  title: page.title || visibleText(titleIsEmpty(block.title) ? '' : block.title).trim(),
  segments: [],
  saved: false,
  movedTo: page.id,
});

/** The present title of a stub's page, else that of the moved note, which a locked page keeps secret. */
export function movedTitle({ title, movedTo = '' }: Block, pages: NoteData['pages']): string {
  const page = own(pages, movedTo);
  return page?.title || (!page?.locked && title) || 'a page';
}

/**
 * Puts the note back where its stub stands, with what was written in it since. A page that was made
 * for it goes when nothing else is on it.
 */
export function undoMoveNote(
  data: NoteData,
  snapshot: PageMoveSnapshot,
  updatedAt: Millis,
): NoteData {
  const { block: before, dayKey, stubId } = snapshot;
  const current = own(data.blocks, before.id);
  // The note has since moved to a day or to another page, and would be listed twice.
  if (current && current.pageId !== snapshot.pageId && !current.standalone) return data;

  // A saved note whose page was deleted meanwhile is standalone; on a day it no longer is.
  const { pageId: _page, standalone: _alone, fromPage: _from, ...kept } = current ?? before;
  const block: Block = { ...kept, dayKey, title: kept.title || before.title, updatedAt };

  const stubIndex = (own(data.days, dayKey) ?? []).indexOf(stubId);
  const index = stubIndex < 0 ? snapshot.index : stubIndex;
  const { days, blocks } = removeBlock(data, stubId).data;
  return withBlocks(
    {
      blocks,
      days: insertOnDay(days, dayKey, block.id, index),
      pages: withoutNote(data.pages, snapshot, updatedAt),
    },
    [block],
  );
}

function withoutNote(
  pages: NoteData['pages'],
  { block, pageId, createdPage }: PageMoveSnapshot,
  updatedAt: number,
): NoteData['pages'] {
  const page = own(pages, pageId);
  if (!page) return pages;
  const blockIds = page.blockIds.filter((id) => id !== block.id);
  if (blockIds.length > 0 || !createdPage) {
    return { ...pages, [pageId]: { ...page, blockIds, updatedAt } };
  }
  const { [pageId]: _emptied, ...others } = pages;
  return others;
}
