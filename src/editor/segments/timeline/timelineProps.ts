import type { ViewStyle } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import type { RowWords } from '@/editor/rows/rowWords';
import type { TimelineSegment } from '@/model/records';

export const TIMELINE_WORDS: RowWords = {
  name: 'Timeline row',
  first: 'What happens',
  next: 'Next',
};

export type TimelineProps = Omit<SegmentViewProps<TimelineSegment>, 'editing'> & {
  /** The time of each row as it is shown. */
  readonly times: readonly string[];
  /** Stands for a time that is missing. */
  readonly noTime: string;
  readonly column: ViewStyle;
};
