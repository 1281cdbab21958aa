import type { DayKey } from '@/model/records';
import { TodayEndLine } from './TodayEndLine';
import { TodayTip } from './TodayTip';

export type BelowNotesProps = {
  dayKey: DayKey;
  /** A note is being moved: what stands below keeps its room, and doesn't show. */
  dragging: boolean;
};

/** What follows the last note of Today, from the top down. */
export const BelowNotes = (props: BelowNotesProps) => (
  <>
    <TodayTip {...props} />
    <TodayEndLine {...props} />
  </>
);
