// What others share with the user only to read isn't changed here. The store's actions ask before they change
// anything. So does whoever lets the user begin a change: else it would be refused only at its end. What its
// owner has changed is taken in without asking.

import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import { mayChangeNote, shareAccess } from '@/sharing/shareAccess';
import { useUI } from './useUI';

/** Whether the user may change what a note says. When they may not, they are told. */
export const allowNoteChange = (data: NoteData, blockId: string): boolean =>
  mayChangeNote(data, blockId) || refuse();

/** Whether the user may change what a page says, its date, and what notes it has. */
export const allowPageChange = ({ pages }: NoteData, pageId: string): boolean =>
  shareAccess(own(pages, pageId)?.shared) === 'full' || refuse();

function refuse(): false {
  const message = 'Shared with you to read';
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
  return false;
}
