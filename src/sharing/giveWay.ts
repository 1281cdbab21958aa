import { copyWithChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData } from '@/model/records';
import type { Shareable } from './shareInfo';

/**
 * Gives the user's own note or page a new id, to make room for a shared one with the same id. The new id is derived from
 * the old one, so all devices of the user choose the same.
 */
export function giveWay(data: NoteData, { kind, localId: id }: Shareable): NoteData {
  const page = kind === 'page' ? own(data.pages, id) : undefined;
  const moved = page ? page.blockIds : [id];
  const names = new Map(moved.map((noteId) => [noteId, freeId(data.blocks, noteId)]));
  const rename = (ids: readonly string[]) => ids.map((one) => names.get(one) ?? one);
  const pageId = page && freeId(data.pages, id);

  const renamed = [...names].flatMap(([old, next]): [string, Block | undefined][] => {
    const note = own(data.blocks, old);
    if (!note) return [];
    // A note on the page may be shared by itself. That share only has the old id, and brings the note back.
    const { shared: _, ...content } = note;
    return [
      [old, undefined],
      [next, { ...content, id: next, ...(pageId && { pageId }) }],
    ];
  });
  const blocks = copyWithChanges(data.blocks, Object.fromEntries(renamed));
  if (page && pageId) {
    const { [id]: _, ...pages } = data.pages;
    const aside = { ...page, id: pageId, blockIds: rename(page.blockIds) };
    return { ...data, blocks, pages: { ...pages, [pageId]: aside } };
  }
  const note = own(data.blocks, id);
  const home = note?.pageId ? own(data.pages, note.pageId) : undefined;
  if (home) {
    const pages = { ...data.pages, [home.id]: { ...home, blockIds: rename(home.blockIds) } };
    return { ...data, blocks, pages };
  }
  const day = note && own(data.days, note.dayKey);
  return { ...data, blocks, days: day ? { ...data.days, [note.dayKey]: rename(day) } : data.days };
}

/** Whether this is the new id of a note or page that gave way. */
export const hasGivenWay = (id: string): boolean => /-own\d*$/.test(id);

function freeId(records: Readonly<Record<string, unknown>>, id: string): string {
  for (let count = 1; ; count += 1) {
    const free = `${id.slice(0, 50)}-own${count > 1 ? count : ''}`;
    if (!Object.hasOwn(records, free)) return free;
  }
}
