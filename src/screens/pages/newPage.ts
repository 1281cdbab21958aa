import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';
import { openAmongPages } from './openAmongPages';

/** Makes an empty page and opens it beside the other pages, whichever tab is in front. */
export function newPage(): void {
  void impactAsync('light');
  openAmongPages(useNotes.getState().createPage());
}
