import { focusKeys } from '@/model/notes/focusKeys';
import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';
import { openAmongPages } from '@/ui/openAmongPages';

/** Makes an empty page and opens it beside the other pages, whichever tab is in front. */
export function newPage(): string {
  void impactAsync('light');
  const id = useNotes.getState().createPage();
  openAmongPages(id);
  nameByKeyboard(id);
  return id;
}

/** Puts the caret into the page's title where no keyboard has to come up for that. */
export function nameByKeyboard(pageId: string): void {
  if (!device.hasTouch) useUI.getState().requestFocus(focusKeys.pageTitle(pageId));
}
