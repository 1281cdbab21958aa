import { canReadPageNow, carryUnlock } from '@/surfaces/pageLock/usePageUnlocks';
import { notificationAsync } from '@/ui/haptics';
import { openAmongPages } from '@/ui/openAmongPages';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';

/**
 * Returns a function that runs `copy`, closes the sheets and opens the copied page.
 *
 * Example: `showCopy(() => useNotes.getState().duplicatePage(pageId));`
 */
export function useShowCopy(pageId: string): (copy: () => string | null) => void {
  const closeSheets = useCloseSheets();
  return (copy) => {
    const id = canReadPageNow({ pageId }) ? copy() : null;
    if (id === null) return;
    // The copy of an unlocked page is unlocked, too.
    carryUnlock(pageId, id);
    void notificationAsync('success');
    closeSheets(() => openAmongPages(id));
  };
}
