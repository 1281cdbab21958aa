import type { Block } from '@/model/records';
import type { CardAction } from '../actions/noteActions';

/** A button for what a phone does by swiping and holding a card. */
export type CardMenuProps = {
  readonly block: Block;
  readonly actions: readonly CardAction[];
  readonly editing: boolean;
};
