import { recordsWhere } from '@/model/layeredMap';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';
import type { Shareable, ShareKind } from './shareInfo';

/** A note or page that is shared. */
export type SharedEntry = Shareable & { readonly info: ShareInfo };

const sharedNotes = recordsWhere(({ shared }: Block) => shared !== undefined);
const sharedPages = recordsWhere(({ shared }: Page) => shared !== undefined);

const entriesOf = (kind: ShareKind, records: readonly (Block | Page)[]): readonly SharedEntry[] =>
  records.flatMap(({ id, shared }) => (shared ? { kind, localId: id, info: shared } : []));

/** All that is shared. A note can be so by itself and lie on a shared page, too. */
export const sharedList = ({ blocks, pages }: NoteData): readonly SharedEntry[] => [
  ...entriesOf('note', sharedNotes(blocks)),
  ...entriesOf('page', sharedPages(pages)),
];

/** The ids of what others share with the user. The text changes only when one comes or goes. */
export const relayShareIds = (data: NoteData): string =>
  sharedList(data)
    .flatMap(({ info }) => (info.mine ? [] : info.id))
    .sort()
    .join();

/** Whether the share belongs to another account than the one that is signed in. */
export const boundElsewhere = ({ account }: ShareInfo, userId: string | undefined): boolean =>
  account !== undefined && userId !== undefined && account !== userId;
