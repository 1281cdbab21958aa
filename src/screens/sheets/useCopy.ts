import { useEffect, useState } from 'react';
import type { PageRef } from '@/model/pages/lockedPageOf';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { copyOrTell } from '@/ui/copyOrTell';

/**
 * Copies a text to the clipboard, unless it is of a page or note that is locked now. `copied` is
 * true for `shownFor`, or else until the sheet closes.
 */
export function useCopy(about: PageRef | null, shownFor?: Millis) {
  const [copies, setCopies] = useState(0);
  useEffect(() => {
    if (copies > 0 && shownFor !== undefined) return after(shownFor, () => setCopies(0));
  }, [copies, shownFor]);

  const copy = async (text: string) => {
    if (about && !canReadPageNow(about)) return;
    if (await copyOrTell(text)) setCopies((times) => times + 1);
  };
  return { copied: copies > 0, copy };
}
