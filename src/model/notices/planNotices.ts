import type { Millis } from '@/model/records';
import { REMINDER_PREFIX } from './desiredReminders';

/** What the phone was asked to deliver later. */
export type ScheduledEntry = {
  readonly id: string;
  readonly at: Millis | null;
  readonly title: string;
  readonly body: string;
  /** From this moment on it isn't delivered any more. */
  readonly lapses?: Millis;
};

export type NoticePlan<N> = {
  readonly cancel: readonly string[];
  readonly schedule: readonly N[];
};

/**
 * Compares the scheduled notifications with the wanted ones, and returns which to cancel and which to schedule. The
 * ids of one kind begin with `prefix`. `serves` tells whether a scheduled notification with the same id is still
 * right.
 */
export function planNotices<N extends { readonly id: string }>(
  prefix: string,
  wanted: readonly N[],
  scheduled: readonly ScheduledEntry[],
  serves: (entry: ScheduledEntry, notice: N) => boolean,
): NoticePlan<N> {
  const byId = new Map(wanted.map((notice) => [notice.id, notice]));
  const staying = scheduled.filter((entry) => {
    const notice = byId.get(entry.id);
    return !entry.id.startsWith(prefix) || (notice !== undefined && serves(entry, notice));
  });
  const kept = new Set(staying.map(({ id }) => id));
  return {
    cancel: scheduled.map(({ id }) => id).filter((id) => !kept.has(id)),
    schedule: wanted.filter(({ id }) => !kept.has(id)),
  };
}

type Planned = Pick<ScheduledEntry, 'id' | 'title' | 'lapses'> & { readonly at: Millis };

/** A reminder is replaced when its times or its own text changed, not for its note's new name. */
export const planReminders = <N extends Planned>(
  desired: readonly N[],
  scheduled: readonly ScheduledEntry[],
): NoticePlan<N> =>
  planNotices(
    REMINDER_PREFIX,
    desired,
    scheduled,
    (entry, { at, title, lapses }) =>
      entry.at === at && entry.title === title && entry.lapses === lapses,
  );
