import { own } from '@/model/own';
import type { NoteData, ShareInfo } from '@/model/records';

/** What can be shared by itself. */
export type ShareKind = 'note' | 'page';

type Shareable = { readonly shared?: ShareInfo };

const listOf = { note: 'blocks', page: 'pages' } as const;

const itemOf = (data: NoteData, kind: ShareKind, id: string) =>
  own<Shareable>(data[listOf[kind]], id);

/** How a note or page is shared, if it is. */
export const shareInfoOf = (data: NoteData, kind: ShareKind, id: string): ShareInfo | undefined =>
  itemOf(data, kind, id)?.shared;

/** Marks a note or page as shared, or takes its mark off. */
export function setShareInfo(
  data: NoteData,
  kind: ShareKind,
  id: string,
  info: ShareInfo | undefined,
): NoteData {
  const item = itemOf(data, kind, id);
  if (!item || item.shared === info) return data;
  const list = listOf[kind];
  const { shared: _, ...rest } = item;
  return { ...data, [list]: { ...data[list], [id]: info ? { ...rest, shared: info } : rest } };
}
