// Protects notes and pages that others shared with the user only to read. The store's actions ask these functions
// before they change anything. A view that lets the user begin a change must ask them too, or the change would be
// refused only at its end. Changes by the owner arrive without asking (`changeNotes`).

import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import { mayChangeNote, shareAccess } from '@/sharing/shareAccess';
import { useUI } from './useUI';

/** Whether the user may change a note's content. If not, shows a toast that says so. */
export const allowNoteChange = (data: NoteData, blockId: string): boolean =>
  mayChangeNote(data, blockId) || refuse();

/** Whether the user may change a page's texts, its date and its notes. If not, shows a toast that says so. */
export const allowPageChange = ({ pages }: NoteData, pageId: string): boolean =>
  shareAccess(own(pages, pageId)?.shared) === 'full' || refuse();

function refuse(): false {
  const message = 'Shared with you to read';
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
  return false;
}
