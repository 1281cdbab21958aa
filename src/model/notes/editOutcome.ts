import type { Segment } from '@/model/records';

/** What a key made of a note. */
export type EditOutcome = {
  readonly segments: readonly Segment[];
  /** The field that takes the keyboard next. */
  readonly focus: string | null;
  /** Where the caret goes in it. */
  readonly end?: number;
  /** What stands between here and there is selected, so that typing replaces it. */
  readonly from?: number;
};
