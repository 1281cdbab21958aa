import { useEffect, useRef, useState } from 'react';
import { findOnTheMap } from '@/import/entry/findOnTheMap';
import { type ImportUnderReview, NOTHING_UNDER_REVIEW, useImport } from '@/import/entry/useImport';
import { proposalBlocks } from '@/import/proposals/proposalBlocks';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { markShareHandled } from '@/surfaces/arrivals/toToday';
import { notificationAsync } from '@/ui/haptics';
import { openAmongPages } from '@/ui/openAmongPages';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';

/** Creates the page that is under review, once, and opens it. */
export function useCreatePage(review: ImportUnderReview) {
  const closeSheets = useCloseSheets();
  const [isCreating, setCreating] = useState(false);
  // Looking up places takes seconds, in which the user may correct the page or close the review.
  const latest = useRef<ImportUnderReview>(null);
  useEffect(() => {
    latest.current = review;
    return () => {
      latest.current = null;
    };
  }, [review]);

  const create = async (): Promise<void> => {
    if (!review.proposal || isCreating) return;
    setCreating(true);
    const found = await findOnTheMap(review.proposal);
    const { proposal, shareId } = latest.current ?? NOTHING_UNDER_REVIEW;
    if (!proposal) return;
    const notes = proposalBlocks(proposal).map(({ title, segments }) => ({
      title,
      segments: segments.map((segment) => found.get(segment) ?? segment),
    }));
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
