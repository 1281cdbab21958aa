import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData, Page } from '@/model/records';

declare const isOpen: unique symbol;

/** Notes without a word from behind a lock. Whatever is seen outside the application is made of these. */
export type OpenNotes = NoteData & { readonly [isOpen]: true };

/**
 * The notes as anybody may see them who has the phone in front of them. Nobody can be asked there, so it makes
 * no difference whether a locked page is open at the moment. Its title and date are no secret.
 */
export const openNotes = perRecord((data: NoteData): OpenNotes => {
  const { blocks, days, pages } = data;
  if (!Object.values(pages).some(({ locked }) => locked)) return data as OpenNotes;
  const isLocked = (pageId = '') => own(pages, pageId)?.locked ?? false;
  const headOf = (page: Page): Page =>
    page.locked ? { ...page, subtitle: '', blockIds: [] } : page;
  const isShown = ({ pageId, movedTo }: Block) => !isLocked(pageId) && !isLocked(movedTo);
  return {
    blocks: Object.fromEntries(Object.entries(blocks).filter(([, block]) => isShown(block))),
    days,
    pages: Object.fromEntries(Object.entries(pages).map(([id, page]) => [id, headOf(page)])),
  } as OpenNotes;
});
