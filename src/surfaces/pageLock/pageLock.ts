// Opening a locked page, and locking one for good. Each waits for the phone's owner.

import { useNotes } from '@/state/useNotes';
import { askOwner, tellIfNoPasscode } from './askOwner';
import { closeLockedPage, openLockedPage } from './usePageUnlocks';

export async function unlockPage(pageId: string): Promise<boolean> {
  const passed = await askOwner('Open this page');
  if (passed) openLockedPage(pageId);
  return passed;
}

/** A page that is locked stays open until its user leaves it. Taking the lock off asks first. */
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
