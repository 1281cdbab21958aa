// Opens a locked page for now, and turns a page's lock on or off. Asks the phone's owner first.

import { useNotes } from '@/state/useNotes';
import { askOwner, tellIfNoPasscode } from './askOwner';
import { closeLockedPage, openLockedPage } from './usePageUnlocks';

export async function unlockPage(pageId: string): Promise<boolean> {
  const passed = await askOwner('Open this page');
  if (passed) openLockedPage(pageId);
  return passed;
}

/** Turns a page's lock on or off. A newly locked page stays open until the user leaves it. */
export async function setPageLocked(pageId: string, locked: boolean): Promise<void> {
  const { updatePage } = useNotes.getState();
  if (locked) {
    if (await tellIfNoPasscode()) return;
    openLockedPage(pageId);
    updatePage(pageId, { locked });
  } else if (await askOwner('Unlock this page')) {
    updatePage(pageId, { locked });
    closeLockedPage(pageId);
  }
}
