import { applyPatch } from '@/model/applyPatch';
import { lockTombstone, restoredAt, tombstone } from '@/model/exchange/tombstone';
import { newId } from '@/model/newId';
import { type Tick, tickItems, ticksIn } from '@/model/notes/tickItems';
import { own } from '@/model/own';
import { type DuplicateOptions, duplicateForDate } from '@/model/pages/copyForDate';
import { moveLook } from '@/model/pages/folders';
import {
  type MoveTarget,
  moveNoteToPage,
  type PageMoveSnapshot,
  undoMoveNote,
} from '@/model/pages/moveNoteToPage';
import {
  addPage,
  deletePage,
  duplicatePage,
  insertPageBlock,
  insertPageBlocks,
  makePage,
  movePageBlock,
  pageBlocks,
  resetChecklists,
  updatePage,
} from '@/model/pages/pages';
import { applyPreset } from '@/model/pages/presets';
import { refile } from '@/model/pages/refile';
import { addDayRows, setPageDate } from '@/model/pages/setPageDate';
import type { Block, NoteData, NoteTemplate, Page, PageDate } from '@/model/records';
import { dayKeyFor } from '@/model/time/dayKey';
import { allowPageChange } from './allowChange';
import type { NotesAccess } from './notesState';

export const pageActions = ({ read, write }: NotesAccess) => {
  const changeData = (change: (data: NoteData) => NoteData) => write({ data: change(read().data) });
  /** Changes what is on the page; false when it is shared with the user only to read. */
  const changeContent = (pageId: string, change: (data: NoteData) => NoteData): boolean => {
    const isAllowed = allowPageChange(read().data, pageId);
    if (isAllowed) changeData(change);
    return isAllowed;
  };

  return {
    /** Makes a page, with the notes of a template when one is given, and returns its id. */
    createPage: (title?: string, templates: readonly NoteTemplate[] = []): string => {
      const page = makePage(title, Date.now());
      changeData((data) => applyPreset(addPage(data, page), page.id, templates, Date.now()));
      return page.id;
    },

    /** Makes a page of imported notes, which keep their segments as they are. */
    importPage: (title: string, subtitle: string, notes: readonly NoteTemplate[]): string => {
      const now = Date.now();
      const page = { ...makePage(title, now), subtitle };
      const blocks = notes.map((note) => ({
        id: newId(),
        dayKey: dayKeyFor(now),
        createdAt: now,
        updatedAt: now,
        title: note.title,
        segments: note.segments,
        saved: false,
      }));
      changeData((data) => insertPageBlocks(addPage(data, page), page.id, blocks, undefined, now));
      return page.id;
    },

    /** Copies a page onto another date; null when it doesn't exist. */
    duplicateForDate: (pageId: string, options: DuplicateOptions): string | null => {
      const copied = duplicateForDate(read().data, pageId, options, Date.now());
      if (copied) write({ data: copied.data });
      return copied?.pageId ?? null;
    },

    /** A reader of a shared page may change its look and folder for themselves, but not its texts. */
    updatePage: (pageId: string, patch: Partial<Page>) => {
      const hasWords = 'title' in patch || 'subtitle' in patch;
      if (hasWords && !allowPageChange(read().data, pageId)) return;
      changeData((data) => updatePage(data, pageId, (page) => applyPatch(page, patch), Date.now()));
    },

    /** Gives a folder a new name, or removes it when that is empty. Its look goes with it. */
    refile: (from: string, to: string) => {
      const { data, settings } = read();
      const folderLooks = moveLook(settings.folderLooks, from, to);
      write({
        data: refile(data, from, to, Date.now()),
        settings: applyPatch(settings, { folderLooks }),
      });
    },

    setPageDate: (pageId: string, date?: PageDate) =>
      changeContent(pageId, (data) => setPageDate(data, pageId, date, Date.now())),

    /** Appends a copy of each of the template's notes. An empty itinerary gets the days of the page. */
    applyPreset: (pageId: string, templates: readonly NoteTemplate[]) =>
      changeContent(pageId, (data) =>
        addDayRows(applyPreset(data, pageId, templates, Date.now()), pageId, Date.now()),
      ),

    addPageBlock: (pageId: string, block: Block, index?: number) =>
      changeContent(pageId, (data) => insertPageBlock(data, pageId, block, index, Date.now())),

    movePageBlock: (pageId: string, from: number, to: number) =>
      changeContent(pageId, (data) => movePageBlock(data, pageId, from, to, Date.now())),

    /** Removes a page; its saved notes live on in the Saved list. */
    deletePage: (pageId: string) => {
      const { data, settings } = read();
      const { data: rest, gone } = deletePage(data, pageId, Date.now());
      const locks = own(data.pages, pageId)?.locked ? [lockTombstone(pageId)] : [];
      write({ data: rest, settings: tombstone(settings, [...gone, ...locks], Date.now()) });
    },

    duplicatePage: (pageId: string): string | null => {
      const { data } = read();
      if (!own(data.pages, pageId)) return null;
      const copied = duplicatePage(data, pageId, Date.now());
      write({ data: copied.data });
      return copied.pageId;
    },

    /** Unticks every checklist of the page, and returns what was ticked for `retick`. */
    resetChecklists: (pageId: string): readonly Tick[] => {
      const ticked = pageBlocks(read().data, pageId)
        .flatMap(ticksIn)
        .filter(({ done }) => done);
      const isReset = changeContent(pageId, (data) => resetChecklists(data, pageId, Date.now()));
      return isReset ? ticked : [];
    },

    retick: (ticked: readonly Tick[]) => changeData((data) => tickItems(data, ticked, Date.now())),

    /** Moves a day's note to a page, leaving a stub; null when it can't move there. */
    moveNoteToPage: (noteId: string, target: MoveTarget): PageMoveSnapshot | null => {
      const { data } = read();
      if ('pageId' in target && !allowPageChange(data, target.pageId)) return null;
      const moved = moveNoteToPage(data, noteId, target, Date.now());
      if (moved) write({ data: moved.data });
      return moved?.snapshot ?? null;
    },

    /** Brings a moved note back. The stub goes, and the page if it was made for the note alone. */
    undoMoveNote: (snapshot: PageMoveSnapshot) => {
      const { data, settings } = read();
      const { block, stubId, pageId } = snapshot;
      const restored = undoMoveNote(data, snapshot, restoredAt(settings, block.id, Date.now()));
      const gone = [
        ...(isRemoved(stubId, data.blocks, restored.blocks) ? [stubId] : []),
        ...(isRemoved(pageId, data.pages, restored.pages) ? [pageId] : []),
      ];
      write({ data: restored, settings: tombstone(settings, gone, Date.now()) });
    },
  };
};

const isRemoved = (id: string, before: object, after: object) =>
  Object.hasOwn(before, id) && !Object.hasOwn(after, id);
