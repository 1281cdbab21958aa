import { restoredAt, tombstone } from '@/model/exchange/tombstone';
import {
  type BlockSnapshot,
  insertBlock,
  removeBlock,
  restoreBlock,
  updateBlock,
  updateSegment,
  updateSegments,
} from '@/model/notes/noteOperations';
import { type Tick, tickItems } from '@/model/notes/tickItems';
import { own } from '@/model/own';
import { addPage } from '@/model/pages/pages';
import type { Block, NoteData, Page, Segment } from '@/model/records';
import { mayChangeNote } from '@/sharing/shareAccess';
import { allowNoteChange } from './allowChange';
import type { NotesAccess } from './notesState';
import { tellOfTicks } from './tellOfTicks';

export const noteActions = ({ read, write }: NotesAccess) => {
  const changeData = (change: (data: NoteData) => NoteData) => write({ data: change(read().data) });
  const changeBlock = (id: string, change: (block: Block) => Block) =>
    changeData((data) => updateBlock(data, id, change, Date.now()));
  /** Changes the note's content, unless it is shared with the user only to read. */
  const changeContent = (id: string, change: (data: NoteData) => NoteData) => {
    if (allowNoteChange(read().data, id)) changeData(change);
  };

  return {
    /** Applies changes from elsewhere, such as sync or the owner of a shared note, without asking. */
    changeNotes: changeData,

    /**
     * Ticks items for the user: in a note, on a widget or in a notification. Silently skips notes that are
     * shared only to read, as the application may not be on screen to say so.
     */
    tickItems: (ticks: readonly Tick[]) => {
      const { data } = read();
      const allowed = ticks.filter(({ blockId }) => mayChangeNote(data, blockId));
      write({ data: tickItems(data, allowed, Date.now()) });
      tellOfTicks(data, read().data, ticks);
    },

    /** Puts a new note on its day, at the end when no index is given. */
    addBlock: (block: Block, index?: number) =>
      changeData((data) => insertBlock(data, block, index)),

    setTitle: (id: string, title: string) =>
      changeContent(id, (data) => {
        const change = (block: Block) => (block.title === title ? block : { ...block, title });
        return updateBlock(data, id, change, Date.now());
      }),

    setSegment: (id: string, segId: string, change: (segment: Segment) => Segment) =>
      changeContent(id, (data) => updateSegment(data, id, segId, change, Date.now())),

    setSegments: (id: string, change: (segments: readonly Segment[]) => readonly Segment[]) =>
      changeContent(id, (data) => updateSegments(data, id, change, Date.now())),

    togglePinned: (id: string) =>
      changeBlock(id, (block) =>
        block.pageId || block.movedTo ? block : { ...block, pinned: !block.pinned },
      ),

    /** A note that is only in the Saved list stays saved, or it would be lost. */
    toggleSaved: (id: string) =>
      changeBlock(id, (block) =>
        block.saved && block.standalone ? block : { ...block, saved: !block.saved },
      ),

    /**
     * Returns what `restoreBlock` needs to bring the note back. The user may delete a note that was shared
     * with them only to read, but not a note on a page that was.
     */
    deleteBlock: (id: string): BlockSnapshot | null => {
      const { data, settings } = read();
      if (own(data.blocks, id)?.pageId && !allowNoteChange(data, id)) return null;
      const { data: rest, snapshot } = removeBlock(data, id);
      if (snapshot) write({ data: rest, settings: tombstone(settings, [id], Date.now()) });
      return snapshot;
    },

    /** `page` is the note's page if that may be gone as well, and is to come back with it. */
    restoreBlock: ({ block, index }: BlockSnapshot, page?: Page) => {
      const { data, settings } = read();
      const stamped = <T extends Block | Page>(record: T): T => ({
        ...record,
        updatedAt: restoredAt(settings, record.id, Date.now()),
      });
      const isGone = page && !own(data.pages, page.id);
      const withPage = isGone ? addPage(data, stamped({ ...page, blockIds: [] })) : data;
      write({ data: restoreBlock(withPage, { block: stamped(block), index }) });
    },
  };
};
