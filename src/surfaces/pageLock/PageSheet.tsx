import type { ReactNode } from 'react';
import type { PageRef } from '@/model/pages/lockedPageOf';
import { LockedSheet } from '@/ui/sheet/LockedSheet';
import { usePageSheet } from './usePageSheet';

type PageSheetProps = {
  /** What the sheet tells of. */
  about: PageRef;
  /** A component that reads the page itself, so that nothing of it is read behind the lock. */
  children: ReactNode;
};

/** Stands around every sheet that shows something of a page or a note. */
export function PageSheet({ about, children }: PageSheetProps) {
  const state = usePageSheet(about);
  if (state === 'close') return null;
  return state === 'cover' ? <LockedSheet /> : children;
}
