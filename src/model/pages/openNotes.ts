import { valuesOf, withChanges } from '@/model/layeredMap';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData, Page } from '@/model/records';

declare const isOpen: unique symbol;

/** Notes without any text from locked pages: what widgets, notices and other applications may show. */
export type OpenNotes = NoteData & { readonly [isOpen]: true };

/**
 * The notes as anyone who looks at the phone may see them. Outside the application there is no way to ask
 * for the lock, so a page counts as locked even while it is open. Its title and date are no secret.
 */
export const openNotes = perRecord((data: NoteData): OpenNotes => {
  const { blocks, days, pages } = data;
  if (!Object.values(pages).some(({ locked }) => locked)) return data as OpenNotes;
  const isLocked = (pageId = '') => own(pages, pageId)?.locked ?? false;
  const headOf = (page: Page): Page =>
    page.locked ? { ...page, subtitle: '', blockIds: [] } : page;
  const isHidden = ({ pageId, movedTo }: Block) => isLocked(pageId) || isLocked(movedTo);
  const hidden = valuesOf(blocks).filter(isHidden);
  return {
    blocks: withChanges(blocks, Object.fromEntries(hidden.map(({ id }) => [id, undefined]))),
    days,
    pages: Object.fromEntries(Object.entries(pages).map(([id, page]) => [id, headOf(page)])),
  } as OpenNotes;
});
