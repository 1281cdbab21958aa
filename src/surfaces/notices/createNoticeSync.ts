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

/** The end of what is only true on the day on which it comes: "Tomorrow: Island trip". */
export const endOfItsDay = (at: Millis): Millis => new Date(at).setHours(24, 0, 0, 0);

/** What a notice may be made of. */
export type Seen = Pick<NotesState, 'settings'> & { readonly data: OpenNotes };

export type NoticeKind = {
  /** What shall be delivered later than `after`. */
  wanted(notes: Seen, after: Date): readonly PlannedNotice[];
  plan(
    wanted: readonly PlannedNotice[],
    scheduled: readonly ScheduledEntry[],
  ): NoticePlan<PlannedNotice>;
};

/** A phone that sleeps may deliver so much later. Until then, a notice is neither late nor unwanted. */
const LATE_MS: Millis = 30 * 60_000;

/**
 * What was planned since the application started. A phone forgets to deliver anything once somebody stops
 * the application by force, and still lists it all. So each start plans everything once more.
 */
const planned = new Set<string>();

/**
 * Makes a run that brings the phone's scheduled notices of one kind in line with the notes. What the
 * phone has is all it goes by, so it doesn't matter what happened since the last one.
 */
export function createNoticeSync(kind: NoticeKind): (ask?: boolean) => Promise<void> {
  const sync = async (ask: boolean) => {
    const scheduled = (await notifications.scheduled()).map(entryOf);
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

/** What is to come, and what should have come by now but still waits in the phone. */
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

const entryOf = ({ data, ...notice }: KnownNotice): ScheduledEntry => ({
  ...notice,
  at: typeof data.at === 'number' ? data.at : null,
});
