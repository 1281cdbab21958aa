import { isSame } from '@/model/isSame';
import { withChanges } from '@/model/layeredMap';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { insertOnDay, removeFromDay, withBlocks } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import { offPage } from '@/model/pages/pages';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';
import type { NoteDoc, PageDoc, ShareDoc, SharedNote, SharedPage } from './shareDoc';
import { type Shareable, setShareInfo, shareInfoOf } from './shareInfo';

/** Puts what a document says in the place of what the note or page said, and marks it as shared. */
export const applyDoc = (data: NoteData, doc: ShareDoc, info: ShareInfo): NoteData =>
  doc.kind === 'note' ? applyNote(data, doc, info) : applyPage(data, doc, info);

function applyNote(data: NoteData, { block }: NoteDoc, shared: ShareInfo): NoteData {
  const here = own(data.blocks, block.id);
  // What others took off a page and now share by itself is as new.
  if (!here || (isAlone(here) && !shared.mine)) {
    const { pageId: _, ...note } = block;
    const added = withBlocks(data, [{ ...note, saved: false, shared }]);
    // What comes from others stands above Today's own notes, and on no day.
    return shared.mine ? onDay(added, note) : added;
  }
  const changed = withBlocks(data, [{ ...withWords(here, block), shared }]);
  const isNew = !shared.mine && here.shared?.mine !== false;
  return isNew ? { ...changed, days: removeFromDay(data.days, here.dayKey, here.id) } : changed;
}

const onDay = (data: NoteData, { id, dayKey }: Pick<Block, 'id' | 'dayKey'>): NoteData =>
  own(data.days, dayKey)?.includes(id)
    ? data
    : { ...data, days: insertOnDay(data.days, dayKey, id) };

/** The note where it is, with what another version says. */
function withWords(here: Block, { dayKey: _day, pageId: _page, ...words }: SharedNote): Block {
  const { titlePlaceholder: _, ...own } = here;
  // The same list tells the screen that nothing changed.
  const segments = isSame(here.segments, words.segments) ? here.segments : words.segments;
  return { ...own, ...words, segments };
}

function withLooks(here: Page, looks: SharedPage): Page {
  const { color: _color, shade: _shade, date: _date, emoji: _emoji, ...own } = here;
  return { ...own, ...looks };
}

function applyPage(data: NoteData, doc: PageDoc, shared: ShareInfo): NoteData {
  const { id } = doc.page;
  const here = own(data.pages, id);
  const placed = doc.blocks.flatMap((note) => placeOn(id, note, own(data.blocks, note.id)) ?? []);
  const blockIds = placed.map((note) => note.id);
  const left = (here?.blockIds ?? [])
    .filter((noteId) => !blockIds.includes(noteId))
    .flatMap((noteId) => own(data.blocks, noteId) ?? [])
    .filter((note) => note.pageId === id)
    .map(
      (note) =>
        [note.id, isDeleted(note, doc, shared) ? undefined : alone(note, doc.page.title)] as const,
    );
  const changes = [...placed.map((note) => [note.id, note] as const), ...left];
  const page = { ...(here ? withLooks(here, doc.page) : doc.page), blockIds, shared };
  return {
    ...data,
    blocks: withChanges(data.blocks, Object.fromEntries(changes)),
    pages: { ...data.pages, [id]: page },
  };
}

/** The note as the page has it. Null when it lives in another place here, where the user put it. */
function placeOn(pageId: string, note: SharedNote, here: Block | undefined): Block | null {
  // What others took off and put back is as new: what the user made of it has been set aside.
  if (!here || isAlone(here)) return { ...note, pageId, saved: false };
  const isLoose = !here.pageId && here.shared?.mine === false;
  return here.pageId === pageId || isLoose ? { ...withWords(here, note), pageId } : null;
}

/** Whether the user deleted it from the page on another device. */
const isDeleted = (note: Block, { removedBy = {} }: PageDoc, { account }: ShareInfo) =>
  blockIsEmpty(note) || (account !== undefined && own(removedBy, note.id) === account);

/** A note without a day or page, such as what others took off one. */
export const isAlone = ({ pageId, standalone, shared }: Block): boolean =>
  Boolean(standalone) && !pageId && !shared;

/** What others take off a page stays with the user, as a saved note of its own. */
function alone(note: Block, title: string): Block {
  if (!note.shared) return offPage(note, title);
  const { pageId: _, ...shared } = note;
  return shared;
}

/** Takes the mark off. What somebody else shared stays in sight: pinned, and on its day. */
export function endShare(data: NoteData, item: Shareable): NoteData {
  const info = shareInfoOf(data, item);
  const ended = setShareInfo(data, item, undefined);
  const note = item.kind === 'note' ? own(ended.blocks, item.localId) : undefined;
  if (!info || info.mine || !note || note.pageId) return ended;
  const { standalone: _, ...rest } = note;
  return onDay(withBlocks(ended, [{ ...rest, pinned: true }]), note);
}
