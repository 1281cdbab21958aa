import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { useNotes } from '@/state/useNotes';

/** The current record of a note, for event handlers. Views subscribe to their note instead. */
export const noteOf = (blockId: string): Block | undefined =>
  own(useNotes.getState().data.blocks, blockId);
