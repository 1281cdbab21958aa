import { titleIsEmpty } from './emptiness';
import { withChanges } from './layeredMap';
import { insertAt } from './lists';
import { newId } from './newId';
import { own } from './own';
import { makePage, UNTITLED_PAGE } from './pages';
import { blockPlainText } from './plainText';
import type { Block, DayKey, NoteData, Page } from './records';
import { cutText } from './wholeCharacters';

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
 * no day or the page doesn't exist.
 */
export function moveNoteToPage(
  data: NoteData,
  noteId: string,
  target: MoveTarget,
  updatedAt = Date.now(),
): { readonly data: NoteData; readonly snapshot: PageMoveSnapshot } | null {
  const block = own(data.blocks, noteId);
  if (!block || block.pageId || block.movedTo || block.standalone) return null;
  const { dayKey } = block;
  const dayIds = own(data.days, dayKey) ?? [];
  const index = dayIds.indexOf(noteId);
  const createdPage = 'newPage' in target;
  const page = createdPage
    ? makePage(pageTitleFor(block), updatedAt)
    : own(data.pages, target.pageId);
  if (index < 0 || !page) return null;

  // A new page carries the note's title from now on.
  const title = createdPage && block.title.trim() === page.title ? '' : block.title;
  const moved: Block = { ...block, title, pageId: page.id, updatedAt };
  const stub = makeStub(block, page, updatedAt);
  return {
    data: {
      blocks: withChanges(data.blocks, { [noteId]: moved, [stub.id]: stub }),
      days: { ...data.days, [dayKey]: dayIds.map((id) => (id === noteId ? stub.id : id)) },
      pages: {
        ...data.pages,
        [page.id]: { ...page, blockIds: [...page.blockIds, noteId], updatedAt },
      },
    },
    snapshot: { block, dayKey, index, stubId: stub.id, pageId: page.id, createdPage },
  };
}

/** The note's title, else the beginning of its text. */
function pageTitleFor(block: Block): string {
  const title = block.title.trim();
  if (!titleIsEmpty(title)) return title;
  const [firstLine = ''] = blockPlainText(block).split('\n', 1);
  const words = firstLine.replace(/[*=_~`]/g, '').trim();
  return cutText(words, NEW_TITLE_MAX) || UNTITLED_PAGE;
}

const makeStub = (block: Block, page: Page, updatedAt: number): Block => ({
  id: newId(),
  dayKey: block.dayKey,
  createdAt: block.createdAt,
  updatedAt,
  title: page.title || UNTITLED_PAGE,
  segments: [],
  saved: false,
  movedTo: page.id,
});

/**
 * Puts the note back where its stub stands, with what was written in it since. A page that was made
 * for it goes when nothing else is on it.
 */
export function undoMoveNote(
  data: NoteData,
  snapshot: PageMoveSnapshot,
  updatedAt = Date.now(),
): NoteData {
  const { block: before, dayKey, stubId } = snapshot;
  const current = own(data.blocks, before.id);
  // Back on a day already: a second undo would list it there twice.
  if (current && !current.pageId && !current.standalone) return data;

  // A saved note whose page was deleted meanwhile is standalone; on a day it no longer is.
  const { pageId: _page, standalone: _alone, ...kept } = current ?? before;
  const block: Block = { ...kept, title: kept.title || before.title, updatedAt };

  const dayIds = own(data.days, dayKey) ?? [];
  const restored = dayIds.includes(stubId)
    ? dayIds.map((id) => (id === stubId ? block.id : id))
    : insertAt(dayIds, [block.id], snapshot.index);
  return {
    blocks: withChanges(data.blocks, { [stubId]: undefined, [block.id]: block }),
    days: { ...data.days, [dayKey]: restored },
    pages: withoutNote(data.pages, snapshot, updatedAt),
  };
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
