import type { ComponentType } from 'react';
import type { DayKey } from '@/model/records';

export type BelowNotesProps = {
  dayKey: DayKey;
  /** A note is being dragged: what stands below the notes is hidden, and keeps its space. */
  dragging: boolean;
};

/** What a day puts around its own notes. Each component reads the stores itself. */
export type DayLists = {
  /** Pinned notes stand above the day's own and not among them. */
  readonly gathers: boolean;
  readonly Heading: ComponentType<{ dayKey: DayKey; isEmpty: boolean }>;
  readonly AboveNotes: ComponentType<{ dayKey: DayKey }>;
  readonly NoNotes: ComponentType<{ dayKey: DayKey }>;
  readonly BelowNotes: ComponentType<BelowNotesProps>;
};
