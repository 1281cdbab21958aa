import { own } from '@/model/own';
import type { NoteData, ShareInfo } from '@/model/records';

/** Whether the user may change a note or page, or only read it. */
export type ShareAccess = 'full' | 'read';

export function shareAccess(share: ShareInfo | undefined): ShareAccess {
  return share && !share.mine && share.role === 'view' ? 'read' : 'full';
}

/** Whether the user may change the content of a note. */
export const mayChangeNote = (data: NoteData, blockId: string): boolean =>
  shareAccess(blockShare(data, blockId)) === 'full';

/** The share that applies to a note: its own, or else that of its page. */
export function blockShare(data: NoteData, blockId: string): ShareInfo | undefined {
  const block = own(data.blocks, blockId);
  return block?.shared ?? (block?.pageId ? own(data.pages, block.pageId)?.shared : undefined);
}
