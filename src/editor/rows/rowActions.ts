import { announce } from '@/platform/announce';
import { moveItem } from '../edits/rowEdits';
import type { FieldAction } from '../field/types';
import type { RowPlace } from './rowWords';

type ActionRow = RowPlace & {
  /** What its kind is called, such as "Item". */
  readonly name: string;
  /** What the labels call it. */
  readonly what: 'item' | 'row';
};

/** All that can be done with a row besides typing in it. */
export const rowActions = (row: ActionRow): readonly FieldAction[] => [
  { name: 'moveUp', label: `Move ${row.what} up`, key: 'ArrowUp', run: () => move(row, -1) },
  { name: 'moveDown', label: `Move ${row.what} down`, key: 'ArrowDown', run: () => move(row, 1) },
];

function move({ blockId, segId, index, name }: ActionRow, step: -1 | 1): void {
  const to = index + step;
  if (moveItem(blockId, segId, index, to)) announce(`${name} ${to + 1}`);
}
