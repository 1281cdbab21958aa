import type { ViewStyle } from 'react-native';
import type { RowWords } from '@/editor/rows/rowWords';
import type { Timed } from '@/editor/rows/useTimedRows';
import type { TimelineRow } from '@/model/records';

export const TIMELINE_WORDS: RowWords = {
  name: 'Timeline row',
  first: 'What happens',
  next: 'Next',
};

/** Stands for a time that is missing. */
export const NO_TIME = 'Time';

/** What a row needs to know, read or written. */
export type TimelineRowProps = {
  /** Stands for its time while that is missing. */
  readonly hint: string;
  readonly column: ViewStyle;
  readonly row: Timed<TimelineRow>;
  readonly isFirst: boolean;
  readonly isLast: boolean;
};
