import { lockedPageOf, type PageRef } from '@/model/pages/lockedPageOf';
import { useNotes } from '@/state/useNotes';
import { allowExportOfLockedPages } from './pageLock';
import { canReadPageNow } from './usePageUnlocks';

/**
 * Whether a page, or a note, may be given to another application now. Of a locked page that is open
 * its owner is asked once more.
 */
export async function mayLeave(ref: PageRef): Promise<boolean> {
  if (!canReadPageNow(ref)) return false;
  return lockedPageOf(useNotes.getState().data, ref) === null || allowExportOfLockedPages();
}
