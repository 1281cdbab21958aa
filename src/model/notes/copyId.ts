import type { DayKey } from '@/model/records';

/** The id of a repeating note's copy. One for each schedule and day: two phones make the same note. */
export const copyId = (scheduleId: string, dayKey: DayKey) => `sch-${scheduleId}-${dayKey}`;

const COPY_ID_RE = /^sch-.+-(\d{4}-\d\d-\d\d)$/;

/** The day for which a repeating note's copy was made. Undefined for the id of any other note. */
export const dayOfCopy = (id: string): DayKey | undefined => COPY_ID_RE.exec(id)?.[1];

/** Whether a note is the copy that a repeating note has on a day. Items carried on from one are in other notes. */
export const isCopyId = (id: string): boolean => dayOfCopy(id) !== undefined;
