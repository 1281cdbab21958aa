import { useEffect, useState } from 'react';
import type { PageRef } from '@/model/pages/lockedPageOf';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { copyOrTell } from '@/ui/copyOrTell';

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
    if (await copyOrTell(text)) setCopies((times) => times + 1);
  };
  return { copied: copies > 0, copy };
}
