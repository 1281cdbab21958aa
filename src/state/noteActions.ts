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
import type { Block, NoteData, Segment } from '@/model/records';
import { mayChangeNote } from '@/sharing/shareAccess';
import { allowNoteChange } from './allowChange';
import type { NotesAccess } from './notesState';
import { tellOfTicks } from './tellOfTicks';

export const noteActions = ({ read, write }: NotesAccess) => {
  const changeData = (change: (data: NoteData) => NoteData) => write({ data: change(read().data) });
  const changeBlock = (id: string, change: (block: Block) => Block) =>
    changeData((data) => updateBlock(data, id, change, Date.now()));
  /** Changes what the note says, and not just how the user keeps it. */
  const changeWords = (id: string, change: (data: NoteData) => NoteData) => {
    if (allowNoteChange(read().data, id)) changeData(change);
  };

  return {
    /** Takes in what comes from elsewhere, also for what is shared only to read. */
    changeNotes: changeData,

    /**
     * Ticks items for a person: in their note, on a widget, in a notification. What is shared only to
     * read stays as it is without a word: where they tick, this application may not be on screen.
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
      changeWords(id, (data) => {
        const change = (block: Block) => (block.title === title ? block : { ...block, title });
        return updateBlock(data, id, change, Date.now());
      }),

    setSegment: (id: string, segId: string, change: (segment: Segment) => Segment) =>
      changeWords(id, (data) => updateSegment(data, id, segId, change, Date.now())),

    setSegments: (id: string, change: (segments: readonly Segment[]) => readonly Segment[]) =>
      changeWords(id, (data) => updateSegments(data, id, change, Date.now())),

    togglePinned: (id: string) =>
      changeBlock(id, (block) =>
        block.pageId || block.movedTo ? block : { ...block, pinned: !block.pinned },
      ),

    /** A note that stands nowhere but in the Saved list stays saved: it would be lost. */
    toggleSaved: (id: string) =>
      changeBlock(id, (block) =>
        block.saved && block.standalone ? block : { ...block, saved: !block.saved },
      ),

    /**
     * Returns what `restoreBlock` needs to bring the note back. A note that somebody shared can be let
     * go, but one on their page can't be taken from it.
     */
    deleteBlock: (id: string): BlockSnapshot | null => {
      const { data, settings } = read();
      if (own(data.blocks, id)?.pageId && !allowNoteChange(data, id)) return null;
      const { data: rest, snapshot } = removeBlock(data, id);
      if (snapshot) write({ data: rest, settings: tombstone(settings, [id], Date.now()) });
      return snapshot;
    },

    restoreBlock: ({ block, index }: BlockSnapshot) => {
      const { data, settings } = read();
      const updatedAt = restoredAt(settings, block.id, Date.now());
      write({ data: restoreBlock(data, { block: { ...block, updatedAt }, index }) });
    },
  };
};
