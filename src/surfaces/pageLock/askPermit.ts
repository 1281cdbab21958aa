import { lockedPageOf, type PageRef } from '@/model/pages/lockedPageOf';
import { grantPermit, type Permit } from '@/platform/permit';
import { useNotes } from '@/state/useNotes';
import { askOwner } from './askOwner';
import { canReadPageNow } from './usePageUnlocks';

/**
 * Everything that leaves the application needs a permit from here. If it contains a locked page, the owner is asked
 * first, even while that page is open. Null if the owner refuses, or if the page to share is still closed.
 *
 *     const permit = await askPermit({ pageId });
 *     if (permit) await shareText(text, permit);
 */
export async function askPermit(
  leaving: PageRef | 'all notes',
  reason = leaving === 'all notes' ? 'Export includes your locked pages' : 'This page is locked',
): Promise<Permit | null> {
  const { data } = useNotes.getState();
  if (leaving !== 'all notes' && !canReadPageNow(leaving)) return null;
  const isLocked =
    leaving === 'all notes'
      ? Object.values(data.pages).some(({ locked }) => locked)
      : lockedPageOf(data, leaving) !== null;
  if (!isLocked) return grantPermit('nothing in it is locked');
  const agreed = await askOwner(reason);
  return agreed ? grantPermit('the owner agreed') : null;
}
