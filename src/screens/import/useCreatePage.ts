import { useEffect, useRef, useState } from 'react';
import { blocksForCreate } from '@/import/entry/blocksForCreate';
import { NOTHING_UNDER_REVIEW, useImport } from '@/import/entry/useImport';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { markShareHandled } from '@/surfaces/arrivals/toToday';
import { notificationAsync } from '@/ui/haptics';
import { openAmongPages } from '@/ui/openAmongPages';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';

/** Creates the page that is under review, once, and opens it. */
export function useCreatePage() {
  const closeSheets = useCloseSheets();
  const [isCreating, setCreating] = useState(false);
  // Looking up places takes seconds, in which the user may close the review.
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const create = async (): Promise<void> => {
    const { proposal, shareId } = useImport.getState();
    if (!proposal || isCreating) return;
    setCreating(true);
    const notes = await blocksForCreate(proposal);
    if (!isOpen.current) return;
    const title = proposal.title.trim() || proposal.source.name;
    const id = useNotes.getState().importPage(title, proposal.subtitle.trim(), notes);
    void notificationAsync('success');
    if (shareId) markShareHandled(shareId);
    // The review is reset only when it is out of sight: until then it still shows the page.
    // `isCreating` stays true, so no second page is made.
    closeSheets((isMoreWaiting) => {
      if (isMoreWaiting) {
        const message = `“${title}” is now among your pages`;
        useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
        return;
      }
      useImport.setState(NOTHING_UNDER_REVIEW);
      openAmongPages(id);
    });
  };
  return { isCreating, create };
}
