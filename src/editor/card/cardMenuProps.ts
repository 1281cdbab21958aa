import type { Block } from '@/model/records';
import type { CardAction } from '../actions/noteActions';
import type { Sided } from '../rows/rowSides';

/** A button for what a phone does by swiping and holding a card. */
export type CardMenuProps = {
  readonly block: Block;
  /** Where the note's title begins. */
  readonly side: Sided;
  readonly actions: readonly CardAction[];
  readonly editing: boolean;
};
