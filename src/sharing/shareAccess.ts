import { own } from '@/model/own';
import type { NoteData, ShareInfo } from '@/model/records';

/** What the user may do with a note or page: change it, or only look. */
export type ShareAccess = 'full' | 'read';

export function shareAccess(share: ShareInfo | undefined): ShareAccess {
  return share && !share.mine && share.role === 'view' ? 'read' : 'full';
}

/** Whether the user may change what a note says. */
export const mayChangeNote = (data: NoteData, blockId: string): boolean =>
  shareAccess(blockShare(data, blockId)) === 'full';

/** The share that governs a note: its own, else that of the page it lies on. */
export function blockShare(data: NoteData, blockId: string): ShareInfo | undefined {
  const block = own(data.blocks, blockId);
  return block?.shared ?? (block?.pageId ? own(data.pages, block.pageId)?.shared : undefined);
}
