import { recordsWhere } from '@/model/layeredMap';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';
import { stableList } from '@/model/stableList';
import { blockShare } from './shareAccess';
import type { Shareable, ShareKind } from './shareInfo';

/** A note or page that is shared. */
export type SharedEntry = Shareable & { readonly info: ShareInfo };

/** The notes that are shared by themselves. */
export const sharedNotes = recordsWhere(({ shared }: Block) => shared !== undefined);
const photosToShare = recordsWhere(
  ({ shared, pageId, segments }: Block) =>
    Boolean(shared ?? pageId) && segments.some(({ type }) => type === 'photo'),
);
const sharedPages = recordsWhere(({ shared }: Page) => shared !== undefined);

const entriesOf = (kind: ShareKind, records: readonly (Block | Page)[]): readonly SharedEntry[] =>
  records.flatMap(({ id, shared }) => (shared ? { kind, localId: id, info: shared } : []));

/** All shares. A note on a shared page is only listed if it is also shared by itself. */
export const sharedList = ({ blocks, pages }: NoteData): readonly SharedEntry[] => [
  ...entriesOf('note', sharedNotes(blocks)),
  ...entriesOf('page', sharedPages(pages)),
];

/**
 * The shares whose notes contain photos: `createPhotoRelay` opens a channel for each. The same list comes back as long as
 * none of them changed.
 */
export const relayShares = stableList((data: NoteData): readonly ShareInfo[] =>
  photosToShare(data.blocks).flatMap(({ id }) => blockShare(data, id) ?? []),
);

/** Whether the share belongs to another account than the one that is signed in. */
export const boundElsewhere = ({ account }: ShareInfo, userId: string | undefined): boolean =>
  account !== undefined && userId !== undefined && account !== userId;
