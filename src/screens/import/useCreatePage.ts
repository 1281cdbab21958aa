import { useEffect, useRef, useState } from 'react';
import { blocksForCreate } from '@/import/entry/blocksForCreate';
import { NOTHING_UNDER_REVIEW, useImport } from '@/import/entry/useImport';
import { useNotes } from '@/state/useNotes';
import { markShareHandled } from '@/surfaces/arrivals/toToday';
import { notificationAsync } from '@/ui/haptics';
import { openAmongPages } from '@/ui/openAmongPages';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';

/** Makes the page that is under review, once, and opens it. */
export function useCreatePage() {
  const closeSheets = useCloseSheets();
  const [isCreating, setCreating] = useState(false);
  // Places are looked up for seconds, in which the user may change their mind.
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
    // Until the review is out of sight it stays as it is, and makes no second page.
    closeSheets(() => {
      useImport.setState(NOTHING_UNDER_REVIEW);
      openAmongPages(id);
    });
  };
  return { isCreating, create };
}
