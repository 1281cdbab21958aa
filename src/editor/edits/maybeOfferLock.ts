import { blockPlainText } from '@/model/notes/plainText';
import { canMoveToPage } from '@/model/pages/moveNoteToPage';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { looksLikeSecret } from '@/smart/looksLikeSecret';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { tellIfNoPasscode } from '@/surfaces/pageLock/askOwner';
import { askAfterWriting } from '@/ui/dialog/afterWriting';
import { moveToPage } from './moveToPage';
import { noteOf } from './noteOf';

/** How long to wait for the keyboard to close before asking. */
const EDIT_ENDED_MS: Millis = 700;

/** How many notes are remembered as already asked about. */
const MOST_NUDGED = 200;

const LOCKED_TITLE = 'Private';

/** Offers once to put a day's note that seems to hold a password behind a lock. */
export function maybeOfferLock(blockId: string): void {
  const { settings, updateSettings } = useNotes.getState();
  const note = movableNote(blockId);
  if (!note || settings.secretNudged.includes(blockId)) return;
  if (!looksLikeSecret(blockPlainText(note))) return;
  updateSettings({ secretNudged: [...settings.secretNudged, blockId].slice(-MOST_NUDGED) });
  after(EDIT_ENDED_MS, () => void offerLock(blockId));
}

function movableNote(blockId: string) {
  const note = noteOf(blockId);
  return note && canMoveToPage(note) ? note : undefined;
}

async function offerLock(blockId: string): Promise<void> {
  const answer = await askAfterWriting(
    'This looks like a password',
    'Notes show up in search and in widgets. A locked page opens only with your fingerprint or screen lock.',
    [{ label: 'Leave it here', kind: 'cancel' }, { label: 'Move to a locked page' }],
  );
  if (answer !== 'Move to a locked page' || !movableNote(blockId)) return;
  // The page is locked before the note gets there, and named after nothing in it.
  const pageId = findLockedPage() ?? (await makeLockedPage());
  if (pageId === null || !moveToPage(blockId, { pageId })) return;
  const message = `Moved to ${LOCKED_TITLE}, a locked page`;
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2600 });
}

/** Leaves out shared pages: the others would see the secret. */
function findLockedPage(): string | undefined {
  const pages = Object.values(useNotes.getState().data.pages);
  return pages.find(({ title, locked, shared }) => locked && !shared && title === LOCKED_TITLE)?.id;
}

/** Null on a phone that can't lock anything. */
async function makeLockedPage(): Promise<string | null> {
  if (await tellIfNoPasscode()) return null;
  const { createPage, updatePage } = useNotes.getState();
  const pageId = createPage(LOCKED_TITLE);
  updatePage(pageId, { locked: true });
  return pageId;
}
