import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';
import { openAmongPages } from '@/ui/openAmongPages';

/** Makes an empty page and opens it beside the other pages, whichever tab is in front. */
export function newPage(): string {
  void impactAsync('light');
  const id = useNotes.getState().createPage();
  openAmongPages(id);
  return id;
}
