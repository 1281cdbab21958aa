import { lockedRepeats, restsBehindLock } from '@/model/notes/restsBehindLock';
import type { NoticePlan, ScheduledEntry } from '@/model/notices/planNotices';
import { oneAtATime } from '@/model/oneAtATime';
import { type OpenNotes, openNotes } from '@/model/pages/openNotes';
import type { Millis, NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';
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
const AT_ONCE_MS: Millis = 1000;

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
    const scheduled = (await notifications.scheduled()).map(toEntry);
    const { hydrated, settings } = useNotes.getState();
    if (!hydrated) return;

    const moment = now();
    const wanted = wantedAt(moment, kind, seenNotes(notesAsLeft(), settings), scheduled);
    const { cancel, schedule } = kind.plan(wanted, scheduled);
    const toPlan = wanted.filter(
      (notice) => schedule.includes(notice) || (notice.at > moment && !planned.has(notice.id)),
    );
    const mayPlan = toPlan.length > 0 && (await mayPost(ask));
    // A new notice replaces the one with its id. If that were cancelled first, the phone would have neither if Android
    // ended the application in between.
    const replaced = new Set(mayPlan ? toPlan.map(({ id }) => id) : []);
    for (const id of cancel) if (!replaced.has(id)) await notifications.cancel(id);
    if (!mayPlan) return;
    for (const notice of toPlan) {
      const { lapses } = notice;
      const data = { clock: clockAt(notice.at), ...notice.data, ...(lapses && { lapses }) };
      // If the phone refuses a notice, go on with the later ones. The next sync tries it again.
      await notifications.schedule({ ...notice, data }, notice.at).then(
        () => planned.add(notice.id),
        () => {},
      );
    }
  };
  return oneAtATime((ask) => sync(ask).catch(() => {}));
}

/** Repeating notes that rest on a locked page make no copies, and must not be named either. */
function seenNotes(data: NoteData, settings: Settings): Seen {
  const schedules = settings.schedules.filter((schedule) => !restsBehindLock(data, schedule));
  // A copy on a locked page isn't among the open notes. It counts as deleted, or its day would seem to need another.
  const hidden = lockedRepeats(data).map(({ id, updatedAt }) => [id, updatedAt]);
  const syncTombstones = { ...settings.syncTombstones, ...Object.fromEntries(hidden) };
  return { data: openNotes(data), settings: { ...settings, schedules, syncTombstones } };
}

/** What the phone was asked to deliver, and which local time that was. */
type Entry = ScheduledEntry & { readonly clock: string | null };

/** clockAt(Date.now()) // '2027-01-31T15:00:00.000', which `Date` reads as local time */
const clockAt = (at: Millis): string =>
  new Date(at - new Date(at).getTimezoneOffset() * 60_000).toISOString().slice(0, -1);

/** The notices to come, and those that are due but that the phone hasn't delivered yet. */
function wantedAt(
  moment: Millis,
  kind: NoticeKind,
  notes: Seen,
  scheduled: readonly Entry[],
): readonly PlannedNotice[] {
  const toCome = kind.wanted(notes, new Date(moment));
  const ids = new Set(toCome.map(({ id }) => id));
  const others = scheduled.filter(({ id }) => !ids.has(id));
  const skipped = others.flatMap((entry) => skippedNotice(moment, kind, notes, entry) ?? []);
  for (const { id } of skipped) ids.add(id);
  const late = new Set(
    others.filter(({ id, at }) => at && at <= moment && !ids.has(id)).map(({ id }) => id),
  );
  if (late.size === 0) return [...skipped, ...toCome];
  const overdue = kind
    .wanted(notes, new Date(moment - LATE_MS))
    .filter(({ id, at }) => at <= moment && late.has(id));
  return [...skipped, ...overdue, ...toCome];
}

/**
 * A scheduled notice whose time was skipped when the time zone changed: it was for 15:00, and the flight landed where
 * it is 19:00. It is delivered at once.
 */
function skippedNotice(
  moment: Millis,
  { wanted }: NoticeKind,
  notes: Seen,
  { id, at: plannedAt, clock }: Entry,
): PlannedNotice | null {
  if (plannedAt === null || clock === null) return null;
  const due = new Date(clock).getTime();
  if (due > moment || due === plannedAt) return null;
  const notice = wanted(notes, new Date(due - 1)).find((one) => one.id === id && one.at === due);
  if (!notice || (notice.lapses ?? Number.POSITIVE_INFINITY) <= moment) return null;
  // Phones drop a notice that is scheduled for the past.
  const at = Math.min(plannedAt, moment + AT_ONCE_MS);
  return { ...notice, at, data: { ...notice.data, at, clock } };
}

const toEntry = ({ data, ...notice }: KnownNotice): Entry => ({
  ...notice,
  at: typeof data.at === 'number' ? data.at : null,
  clock: typeof data.clock === 'string' ? data.clock : null,
  ...(typeof data.lapses === 'number' && { lapses: data.lapses }),
});
