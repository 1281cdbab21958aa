import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';

/** The note as it is now, for what a person does with it; a view follows its note instead. */
export const noteOf = (blockId: string): Block | undefined =>
  own(useNotes.getState().data.blocks, blockId);
