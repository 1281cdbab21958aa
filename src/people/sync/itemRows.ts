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

export const isItem = (row: unknown): row is ItemRow =>
  isPlainRecord(row) &&
  [row.id, row.local_id, row.owner].every(isText) &&
  isOneOf('note', 'page')(row.kind) &&
  isNumber(row.version);
