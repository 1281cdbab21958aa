import type { Segment } from '@/model/records';

/** What a key press makes of a note, and where the caret goes. */
export type EditOutcome = {
  readonly segments: readonly Segment[];
  /** The field that takes the keyboard next. */
  readonly focus: string | null;
  /** The caret's offset in that field. */
  readonly end?: number;
  /** Selects the text from this offset to `end`, so that typing replaces it. */
  readonly from?: number;
};
