import { offerRemoval } from '@/editor/edits/offerRemoval';
import type { PageLink } from '@/model/arrivals/appLinks';
import { own } from '@/model/own';
import { putNoteOnPage } from '@/screens/pages/addNoteOnPage';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { addTextToToday } from '@/surfaces/arrivals/toToday';
import { unlockPage } from '@/surfaces/pageLock/pageLock';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { openAmongPages } from '@/ui/openAmongPages';
import { showTab } from '@/ui/showTab';

const GONE = 'That page isn’t on this device any more';

const isThere = (pageId: string) => own(useNotes.getState().data.pages, pageId) !== undefined;

/** Opens the linked page. If the link contains a text, adds it as a note first and scrolls there. */
export async function handlePageLink(link: PageLink): Promise<void> {
  const { pageId } = link;
  if (link.action === 'open') {
    if (isThere(pageId)) openAmongPages(pageId);
    else useUI.getState().showToast({ kind: 'info', message: GONE, durationMs: 2500 });
    return;
  }
  // Only the owner may add something to a locked page.
  if (!canReadPageNow({ pageId }) && !(await unlockPage(pageId))) return;
  if (!isThere(pageId)) return addToToday(link.text, GONE);
  const note = putNoteOnPage(pageId, undefined, link.text);
  if (!note) return addToToday(link.text, 'That page is shared with you to read');
  const edited = note.segments.map(({ id }) => id);
  useNotes.getState().finishEditing(note.id, edited);
  openAmongPages(pageId, { block: note.id });
}

/** Keeps a text that its page can't take. */
function addToToday(text: string, why: string): void {
  showTab('/');
  offerRemoval(`${why}. Added to Today instead`, [addTextToToday(text)]);
}
