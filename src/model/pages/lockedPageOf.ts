import { own } from '@/model/own';
import type { NoteData } from '@/model/records';

/** A page, or the page on which a note stands. */
export type PageRef = { readonly pageId: string } | { readonly blockId: string };

/** The locked page behind which this stands, or null when it stands open. */
export function lockedPageOf({ blocks, pages }: Pick<NoteData, 'blocks' | 'pages'>, ref: PageRef) {
  const pageId = 'pageId' in ref ? ref.pageId : own(blocks, ref.blockId)?.pageId;
  return pageId !== undefined && own(pages, pageId)?.locked ? pageId : null;
}
