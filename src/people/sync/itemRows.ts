import { isNumber, isOneOf, isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Shareable, ShareKind } from '@/sharing/shareInfo';

/** A shared note or page as the server lists it. */
export type ItemRow = {
  readonly id: string;
  readonly kind: ShareKind;
  /** The id of the note or page itself, the same on all devices. */
  readonly local_id: string;
  readonly version: number;
  readonly owner: string;
};

/** Which note or page it is on this device. */
export const shareableOf = ({ kind, local_id: localId }: ItemRow): Shareable => ({ kind, localId });

export const ITEM_COLUMNS = 'id,kind,local_id,version,owner';

/** Also true for kinds that only a later version of the application can share. */
export const isAnyItem = (row: unknown): row is Omit<ItemRow, 'kind'> & { readonly kind: string } =>
  isPlainRecord(row) &&
  [row.id, row.local_id, row.owner, row.kind].every(isText) &&
  isNumber(row.version);

export const isItem = (row: unknown): row is ItemRow =>
  isAnyItem(row) && isOneOf('note', 'page')(row.kind);
