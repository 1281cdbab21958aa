import type { ReactNode } from 'react';
import type { PageRef } from '@/model/pages/lockedPageOf';
import { LockedSheet } from '@/ui/sheet/LockedSheet';
import { usePageSheet } from './usePageSheet';

type PageSheetProps = {
  /** The page or note that the sheet shows. */
  about: PageRef;
  /** A component that reads the page itself, so that a locked page isn't even read. */
  children: ReactNode;
};

/** Wraps every sheet that shows a page or a note: covers it or closes it when the page is locked. */
export function PageSheet({ about, children }: PageSheetProps) {
  const state = usePageSheet(about);
  if (state === 'close') return null;
  return state === 'cover' ? <LockedSheet /> : children;
}
