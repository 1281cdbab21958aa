import type { NoticePlan, ScheduledEntry } from '@/model/notices/planNotices';
import { oneAtATime } from '@/model/oneAtATime';
import { type OpenNotes, openNotes } from '@/model/pages/openNotes';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import type { KnownNotice, Notice } from '@/platform/notifications/types';
import { notesAsLeft } from '@/state/notesAsLeft';
import type { NotesState } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { mayPost } from './mayPost';

export type PlannedNotice = Notice & { readonly at: Millis };

/** Midnight after `at`. A notice such as "Tomorrow: Island trip" is wrong on the next day. */
export const endOfItsDay = (at: Millis): Millis => new Date(at).setHours(24, 0, 0, 0);

/** What notices are made from: the settings, and all notes except those on locked pages. */
type Seen = Pick<NotesState, 'settings'> & { readonly data: OpenNotes };

export type NoticeKind = {
  /** The notices to deliver later than `after`. */
  wanted(notes: Seen, after: Date): readonly PlannedNotice[];
  plan(
    wanted: readonly PlannedNotice[],
    scheduled: readonly ScheduledEntry[],
  ): NoticePlan<PlannedNotice>;
};

/** A sleeping phone may deliver a notice this much late. Until then, the notice isn't cancelled. */
const LATE_MS: Millis = 30 * 60_000;

/**
 * The ids of notices scheduled since the application started. After a forced stop, Android still lists the scheduled
 * notices but never delivers them. So each start schedules all of them once more.
 */
const planned = new Set<string>();

/**
 * Returns a function that updates the phone's scheduled notices of one kind from the notes. It compares with what
 * the phone has scheduled, and keeps no state about earlier calls except `planned`.
 */
export function createNoticeSync(kind: NoticeKind): (ask?: boolean) => Promise<void> {
  const sync = async (ask: boolean) => {
    const scheduled = (await notifications.scheduled()).map(toScheduledEntry);
    const { hydrated, settings } = useNotes.getState();
    if (!hydrated) return;

    const moment = now();
    const wanted = wantedAt(moment, kind, { data: openNotes(notesAsLeft()), settings }, scheduled);
    const { cancel, schedule } = kind.plan(wanted, scheduled);
    for (const id of cancel) await notifications.cancel(id);
    const toPlan = wanted.filter(
      (notice) => schedule.includes(notice) || (notice.at > moment && !planned.has(notice.id)),
    );
    if (toPlan.length === 0 || !(await mayPost(ask))) return;
    for (const notice of toPlan) {
      await notifications.schedule(notice, notice.at);
      planned.add(notice.id);
    }
  };
  return oneAtATime((ask) => sync(ask).catch(() => {}));
}

/** The notices to come, and those that are due but that the phone hasn't delivered yet. */
function wantedAt(
  moment: Millis,
  { wanted }: NoticeKind,
  notes: Seen,
  scheduled: readonly ScheduledEntry[],
): readonly PlannedNotice[] {
  const toCome = wanted(notes, new Date(moment));
  const late = new Set(scheduled.filter(({ at }) => at && at <= moment).map(({ id }) => id));
  if (late.size === 0) return toCome;
  for (const { id } of toCome) late.delete(id);
  const overdue = wanted(notes, new Date(moment - LATE_MS)).filter(
    ({ id, at }) => at <= moment && late.has(id),
  );
  return [...overdue, ...toCome];
}

const toScheduledEntry = ({ data, ...notice }: KnownNotice): ScheduledEntry => ({
  ...notice,
  at: typeof data.at === 'number' ? data.at : null,
});
