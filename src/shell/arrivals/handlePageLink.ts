import type { PageLink } from '@/model/arrivals/appLinks';
import { own } from '@/model/own';
import { putNoteOnPage } from '@/screens/pages/addNoteOnPage';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { unlockPage } from '@/surfaces/pageLock/pageLock';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { openAmongPages } from '@/ui/openAmongPages';

const tell = (message: string) =>
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });

/** Opens the linked page. If the link contains a text, adds it as a note first and scrolls there. */
export async function handlePageLink(link: PageLink): Promise<void> {
  const { pageId } = link;
  const page = own(useNotes.getState().data.pages, pageId);
  if (!page) return tell('That page isn’t on this device any more');
  if (link.action === 'open') return openAmongPages(pageId);
  // Only the owner may add something to a locked page.
  if (!canReadPageNow({ pageId }) && !(await unlockPage(pageId))) return;
  const note = putNoteOnPage(pageId, undefined, link.text);
  if (!note) return openAmongPages(pageId);
  const edited = note.segments.map(({ id }) => id);
  useNotes.getState().finishEditing(note.id, edited);
  openAmongPages(pageId, { block: note.id });
}
