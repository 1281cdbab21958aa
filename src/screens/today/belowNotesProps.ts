import type { DayKey } from '@/model/records';

export type BelowNotesProps = {
  dayKey: DayKey;
  /** A note is being moved: what stands below keeps its room, and doesn't show. */
  dragging: boolean;
};
