import { useEffect, useState } from 'react';
import type { PageRef } from '@/model/pages/lockedPageOf';
import type { Millis } from '@/model/records';
import { copyText } from '@/platform/clipboard';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { notificationAsync } from '@/ui/haptics';

/**
 * Copies a text, of a page or note if it is about one, and tells that it is copied: for as long as is given, else until
 * the sheet is closed.
 */
export function useCopy(about: PageRef | null, shownFor?: Millis) {
  const [copies, setCopies] = useState(0);
  useEffect(() => {
    if (copies > 0 && shownFor !== undefined) return after(shownFor, () => setCopies(0));
  }, [copies, shownFor]);

  const copy = async (text: string) => {
    if (about && !canReadPageNow(about)) return;
    try {
      await copyText(text);
    } catch {
      const message = 'Couldn’t copy it. Try again?';
      useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
      return;
    }
    void notificationAsync('success');
    setCopies((times) => times + 1);
  };
  return { copied: copies > 0, copy };
}
