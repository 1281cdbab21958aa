import { withChanges } from '@/model/layeredMap';
import { insertOnDay } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { Block, NoteData } from '@/model/records';
import { keptPageId, withKeptPage } from './keptPage';
import { longerId } from './pageNoteIds';
import { sharedNotes } from './sharedItems';

/**
 * Takes notes that are shared by themselves off shared pages, and leaves a copy there: see `pageNoteIds.ts`. Each device of
 * the user makes the same one.
 */
export const takeApart = (data: NoteData): NoteData =>
  sharedNotes(data.blocks).reduce(takeOff, data);

function takeOff(data: NoteData, note: Block): NoteData {
  const { pageId = '', shared, ...copy } = note;
  const page = own(data.pages, pageId);
  if (!page?.shared) return data;
  const { pageId: _, ...open } = note;
  // What was behind a lock stays there.
  const alone = page.locked ? { ...open, pageId: keptPageId(pageId) } : open;
  const id = longerId(note.id, pageId);
  const onPage = own(data.blocks, id) ?? { ...copy, id, pageId };
  // A device with an earlier version may have put the note back beside its copy.
  const blockIds = new Set(page.blockIds.map((one) => (one === note.id ? id : one)));
  return {
    blocks: withChanges(data.blocks, { [note.id]: alone, [id]: onPage }),
    days: shared?.mine && !page.locked ? insertOnDay(data.days, note.dayKey, note.id) : data.days,
    pages: {
      ...(page.locked ? withKeptPage(data.pages, page, [alone], []) : data.pages),
      [pageId]: { ...page, blockIds: [...blockIds] },
    },
  };
}
