import { focusKeys } from '@/model/notes/focusKeys';
import { own } from '@/model/own';
import type { NoteData, ShareInfo } from '@/model/records';
import { isTooLong } from '@/sharing/isTooLong';
import { leavesField } from '@/sharing/leavesField';
import { readShareDoc } from '@/sharing/readShareDoc';
import { receiveDoc } from '@/sharing/receiveDoc';
import { basesIn, type ShareBase, withBase } from '@/sharing/shareBases';
import { type SharedEntry, sharedList } from '@/sharing/sharedItems';
import { type Shareable, setShareInfo } from '@/sharing/shareInfo';
import type { ShareDevice } from '../shareDevice';

const NEWER =
  'A shared note was changed in a newer Vellumary. Update Vellumary to see the changes.';
const TOO_LONG =
  'Somebody made a shared note too long to show. What you have of it stays as it is.';

type Events = {
  /** Something waits until the user has left the field that it would change. */
  readonly onWaiting: () => void;
  /** Something is to be done a little later, such as what the server gave no answer to. */
  readonly onLater: () => void;
};

/** What this device has of all that is shared. */
export function createShareNotes(device: ShareDevice, { onWaiting, onLater }: Events) {
  const { notes, showToast } = device;
  const told = new Set<string>();

  /** Once for a note or page in a run. */
  function tellOnce(key: string, message: string): void {
    if (told.has(key)) return;
    told.add(key);
    showToast({ kind: 'info', message, durationMs: 4000 });
  }

  const entryOf = (id: string): SharedEntry | undefined =>
    sharedList(notes.getState().data).find(({ info }) => info.id === id);

  const setBase = (id: string, base: ShareBase | null): void => {
    const { settings, updateSettings } = notes.getState();
    updateSettings({ shareBases: withBase(basesIn(settings), id, base) });
  };

  const setInfo = (item: Shareable, info: ShareInfo | undefined): void =>
    notes.getState().changeNotes((data) => setShareInfo(data, item, info));

  /** Whether the user writes in a shared note, or anywhere on a shared page. */
  function isWritten({ kind, localId }: Shareable): boolean {
    const { data } = notes.getState();
    const written = own(data.blocks, device.editing() ?? '');
    if (kind === 'note') return written?.id === localId;
    return written?.pageId === localId || pageAt(data, device.focusedKey() ?? '')?.id === localId;
  }

  /** Whether the user would write on as if nothing had happened. */
  function disturbs(before: NoteData, after: NoteData): boolean {
    const key = device.focusedKey() ?? '';
    if (pageWords(before, key) !== pageWords(after, key)) return true;
    const written = own(before.blocks, device.editing() ?? '');
    const now = written && own(after.blocks, written.id);
    if (!written || now === written) return false;
    // Off its page it would go from the screen, with the field and all that is typed next.
    if (now?.pageId !== written.pageId) return true;
    return !leavesField(written, now, key);
  }

  /** Takes in what the server has of a note or page, and tells whether it has. */
  function receive(
    item: Shareable,
    value: unknown,
    mark: Omit<ShareInfo, 'sent'>,
  ): 'taken' | 'later' | 'unreadable' {
    const doc = readShareDoc(value, item);
    if (!doc) return 'unreadable';
    if (doc === 'newer') {
      tellOnce(mark.id, NEWER);
      return 'later';
    }
    if (isTooLong(doc)) {
      tellOnce(`${mark.id}:long`, TOO_LONG);
      return 'unreadable';
    }
    const before = notes.getState();
    const { data, settings } = receiveDoc(before, doc, mark, Date.now());
    if (disturbs(before.data, data)) {
      onWaiting();
      return 'later';
    }
    before.changeNotes(() => data);
    before.updateSettings({ syncTombstones: settings.syncTombstones });
    // A note can be shared by itself and lie on a shared page: then the others there are yet to hear of it.
    setBase(mark.id, own(basesIn(settings), mark.id) ?? null);
    return 'taken';
  }

  return { onWaiting, onLater, tellOnce, entryOf, setBase, setInfo, isWritten, receive };
}

/** The page of which the field of that key holds the title or the line under it. */
const pageAt = ({ pages }: NoteData, key: string) => own(pages, key.slice(key.indexOf(':') + 1));

function pageWords(data: NoteData, key: string): string | undefined {
  const page = pageAt(data, key);
  if (!page) return undefined;
  return key === focusKeys.pageTitle(page.id) ? page.title : page.subtitle;
}

export type ShareNotes = ReturnType<typeof createShareNotes>;
