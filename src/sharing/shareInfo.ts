import { own } from '@/model/own';
import type { PageRef } from '@/model/pages/lockedPageOf';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';

/** What can be shared by itself. */
export type ShareKind = 'note' | 'page';

/** A note or page that is shared, or may be. Its own id is the same for all who have it. */
export type Shareable = { readonly kind: ShareKind; readonly localId: string };

export const pageRefOf = ({ kind, localId }: Shareable): PageRef =>
  kind === 'page' ? { pageId: localId } : { blockId: localId };

const listOf = { note: 'blocks', page: 'pages' } as const;

const recordOf = (data: NoteData, { kind, localId }: Shareable) =>
  own<Block | Page>(data[listOf[kind]], localId);

/** How a note or page is shared, if it is. */
export const shareInfoOf = (data: NoteData, item: Shareable): ShareInfo | undefined =>
  recordOf(data, item)?.shared;

/** Marks a note or page as shared, or takes its mark off. */
export function setShareInfo(
  data: NoteData,
  item: Shareable,
  info: ShareInfo | undefined,
): NoteData {
  const record = recordOf(data, item);
  if (!record || record.shared === info) return data;
  const list = listOf[item.kind];
  const { shared: _, ...rest } = record;
  const marked = info ? { ...rest, shared: info } : rest;
  return { ...data, [list]: { ...data[list], [item.localId]: marked } };
}
