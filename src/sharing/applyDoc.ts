import { isSame } from '@/model/isSame';
import { withChanges } from '@/model/layeredMap';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { insertOnDay, removeFromDay, withBlocks } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import { offPage } from '@/model/pages/pages';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';
import { keptPageId, withKeptPage } from './keptPage';
import { idInDoc, withIdsHere } from './pageNoteIds';
import type { NoteDoc, PageDoc, ShareDoc, SharedNote, SharedPage } from './shareDoc';
import { type Shareable, setShareInfo } from './shareInfo';
import { takeApart } from './takeApart';

/** Replaces the content of a note or page by that of a shared document, and stores its share info. */
export const applyDoc = (data: NoteData, doc: ShareDoc, info: ShareInfo): NoteData =>
  doc.kind === 'note' ? takeApart(applyNote(data, doc, info)) : applyPage(data, doc, info);

function applyNote(data: NoteData, { block }: NoteDoc, shared: ShareInfo): NoteData {
  const here = own(data.blocks, block.id);
  // A note that was taken off a shared page, and is now shared by itself, counts as new.
  if (!here || (isAlone(here) && !shared.mine)) {
    const { pageId: _, ...note } = block;
    const added = withBlocks(data, [{ ...note, saved: false, shared }]);
    // Notes that others share are shown above Today's own notes, and are on no day.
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

/** Replaces the words of a note, but not its place. */
function withWords(here: Block, { dayKey: _day, pageId: _page, ...words }: SharedNote): Block {
  const { titlePlaceholder: _, ...own } = here;
  // Keep the same array if nothing changed: views compare by identity.
  const segments = isSame(here.segments, words.segments) ? here.segments : words.segments;
  return { ...own, ...words, segments };
}

function withLooks(here: Page, looks: SharedPage): Page {
  const { color: _color, shade: _shade, date: _date, emoji: _emoji, ...own } = here;
  return { ...own, ...looks };
}

function applyPage(before: NoteData, doc: PageDoc, shared: ShareInfo): NoteData {
  const { id } = doc.page;
  // Mark the page first: `takeApart` only takes notes off shared pages.
  const data = takeApart(setShareInfo(before, { kind: 'page', localId: id }, shared));
  const here = own(data.pages, id);
  const placed = withIdsHere(data, id, doc.blocks).flatMap(
    (note) => placeOn(id, note, own(data.blocks, note.id)) ?? [],
  );
  const blockIds = placed.map((note) => note.id);
  const left = (here?.blockIds ?? [])
    .filter((noteId) => !blockIds.includes(noteId))
    .flatMap((noteId) => own(data.blocks, noteId) ?? [])
    .filter((note) => note.pageId === id);
  const kept = left.filter((note) => !isDeleted(note, doc, shared));
  // In Saved, unless the page is locked.
  const keep = (note: Block) =>
    here?.locked ? { ...note, pageId: keptPageId(id) } : offPage(note, doc.page.title);
  const changes = [
    ...left.map((note) => [note.id, undefined] as const),
    ...[...kept.map(keep), ...placed].map((note) => [note.id, note] as const),
  ];
  const page = { ...(here ? withLooks(here, doc.page) : doc.page), blockIds, shared };
  const days = placed.reduce((left, { id: noteId }) => {
    const before = own(data.blocks, noteId);
    const isOnDay = before && !before.pageId && own(left, before.dayKey)?.includes(noteId);
    return isOnDay ? removeFromDay(left, before.dayKey, noteId) : left;
  }, data.days);
  return {
    ...data,
    days,
    blocks: withChanges(data.blocks, Object.fromEntries(changes)),
    pages: { ...withKeptPage(data.pages, here, kept, blockIds), [id]: page },
  };
}

/** The note as it is on the shared page. Null when the user has moved it elsewhere on this device. */
function placeOn(pageId: string, note: SharedNote, here: Block | undefined): Block | null {
  // A note that returns to the page counts as new. `withRoomFor` has renamed the user's own copy.
  if (!here || isAlone(here)) return { ...note, pageId, saved: false };
  const isHere = here.pageId === pageId || here.pageId === keptPageId(pageId);
  return isHere ? { ...withWords(here, note), pageId } : null;
}

/** Whether the user deleted the note on another device: then no copy is kept. */
const isDeleted = (note: Block, { page, removedBy = {} }: PageDoc, { account }: ShareInfo) =>
  blockIsEmpty(note) ||
  (account !== undefined && own(removedBy, idInDoc(page, note.id)) === account);

/** Whether the note is on no day and no page, such as a copy of one that others took off a shared page. */
export const isAlone = ({ pageId, standalone, shared }: Block): boolean =>
  Boolean(standalone) && !pageId && !shared;

/** Whether the note is a copy that was kept when others took it off this shared page. */
export const isKeptFrom = (pageId: string, note: Block): boolean =>
  isAlone(note) || (note.pageId === keptPageId(pageId) && !note.shared);

/** Ends a share on this device. */
export function endShare(data: NoteData, item: Shareable): NoteData {
  const note = item.kind === 'note' ? own(data.blocks, item.localId) : undefined;
  if (!note?.shared) return setShareInfo(data, item, undefined);
  const ended = withBlocks(data, [withoutShare(note)]);
  return note.shared.mine || note.pageId ? ended : onDay(ended, note);
}

/** A note or page after its share has ended. Another person's note is pinned, so that it stays visible. */
export function withoutShare<R extends Block | Page>(record: R): R {
  const { shared, ...own } = record;
  if (!('segments' in own) || !shared || shared.mine) return own as R;
  const { standalone: _, ...note } = own as Partial<Block>;
  return (note.pageId ? own : { ...note, pinned: true }) as R;
}
