import type { ViewStyle } from 'react-native';
import type { RowWords } from '@/editor/rows/rowWords';
import type { Timed } from '@/editor/rows/useTimedRows';
import type { TimelineRow } from '@/model/records';

export const TIMELINE_WORDS: RowWords = {
  name: 'Timeline row',
  first: 'What happens',
  next: 'Next',
};

/** How the times of a timeline are shown. */
export type TimelineTimes = {
  /** Stands for a time that is missing. */
  readonly noTime: string;
  readonly column: ViewStyle;
};

/** What a row needs to know, read or written. */
export type TimelineRowProps = TimelineTimes & {
  readonly row: Timed<TimelineRow>;
  readonly isFirst: boolean;
  readonly isLast: boolean;
};
