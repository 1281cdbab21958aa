import { createContext, type RefObject, useContext, useEffect } from 'react';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import type { Place } from '../reading/Sought';

/** Scrolls the column down until nothing covers the end of that view. */
export type ShowEnd = (view: Place) => void;
export const ShowEndContext = createContext<ShowEnd>(() => {});

/** How long to wait until the note shows what the toast tells of. */
const SETTLE_MS = 180;

/**
 * Scrolls to the end of a note when a toast tells what became of it, since the toast would cover
 * that.
 */
export function useClearOfToast(blockId: string, view: RefObject<Place | null>): void {
  const showEnd = useContext(ShowEndContext);
  const isTold = useUI(
    (ui) => ui.toastReach > 0 && ui.toast?.blockId === blockId && ui.editing === null,
  );
  useEffect(() => {
    if (isTold) return after(SETTLE_MS, () => view.current && showEnd(view.current));
  }, [isTold, showEnd, view]);
}
