import { laterThan } from '@/model/exchange/risingTimes';
import { importId } from '@/model/importId';
import { isSame } from '@/model/isSame';
import { recordsWhere, valuesOf } from '@/model/layeredMap';
import { newId } from '@/model/newId';
import { titleOrText } from '@/model/notices/topOfMind';
import { withHalfDays } from '@/model/notices/withHalfDays';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, Millis, NoteData, Schedule } from '@/model/records';
import type { Settings } from '@/model/settings';
import { addDays, dayKeyFor, daysBetween, parseDayKey, readDayKey } from '@/model/time/dayKey';
import { createdNow } from '@/model/time/utcOffset';
import { weekOf } from '@/model/time/weekOf';
import { copyId, dayOfCopy } from './copyId';
import { daysBefore, LOOSE_END_DAYS } from './looseEnds';
import { blocksForDay, updateBlock, withBlocks } from './noteOperations';
import { restsBehindLock } from './restsBehindLock';
import { reuseSegment } from './reuse';

export type ScheduleRule = Pick<Schedule, 'days' | 'every'>;

type Repeat = NonNullable<Schedule['every']>;

/** The settings that decide which copies a day gets: the repeating notes, and what was deleted. */
type Repeating = Pick<Settings, 'schedules' | 'syncTombstones'>;

export const repeatOf = ({ every }: ScheduleRule): Repeat => every ?? 'week';

/** The schedule by which a note repeats, if it does. */
export const scheduleOf = (
  { schedules }: Pick<Settings, 'schedules'>,
  block: Pick<Block, 'scheduleId'> | undefined,
): Schedule | undefined => schedules.find(({ id }) => id === block?.scheduleId);

/** Whether a copy of the repeating note belongs on the day. */
export function isDue(schedule: Schedule, dayKey: DayKey): boolean {
  const { days, start } = schedule;
  const repeat = repeatOf(schedule);
  const day = parseDayKey(dayKey);
  const isItsWeekday = days.includes(day.getDay());
  if (repeat === 'week') return isItsWeekday;
  if (!start || dayKey < start) return false;
  if (repeat === 'fortnight') return isItsWeekday && weeksBetween(start, dayKey) % 2 === 0;

  const first = parseDayKey(start);
  if (repeat === 'year' && day.getMonth() !== first.getMonth()) return false;
  // In shorter months, a rule for the 31st applies to the last day.
  const lastOfMonth = new Date(day.getFullYear(), day.getMonth() + 1, 0, 12).getDate();
  return day.getDate() === Math.min(first.getDate(), lastOfMonth);
}

/** Weeks always begin on Monday here. With the phone's own setting, a change of that would shift the fortnights. */
const weeksBetween = (a: DayKey, b: DayKey) => daysBetween(weekOf(a), weekOf(b)) / 7;

/**
 * The repeating notes that are due on the day and have no copy there yet. A copy that was moved or deleted still
 * counts, and so does the original note on its own day.
 */
function missingOn(
  data: NoteData,
  { schedules, syncTombstones }: Repeating,
  dayKey: DayKey,
): Schedule[] {
  const present = new Set(blocksForDay(data, dayKey).map((block) => block.scheduleId));
  return schedules.filter((schedule) => {
    const id = copyId(schedule.id, dayKey);
    const hadCopy = present.has(schedule.id) || own(data.blocks, id) || own(syncTombstones, id);
    return !hadCopy && isDue(schedule, dayKey) && !restsBehindLock(data, schedule);
  });
}

/** The copies that the day still needs, those of the oldest schedules first. */
function copiesToMake(
  data: NoteData,
  repeating: Repeating,
  dayKey: DayKey,
  createdAt: Millis,
): Block[] {
  const made = createdNow(createdAt);
  return missingOn(data, repeating, dayKey)
    .sort((a, b) => a.createdAt - b.createdAt)
    .map((schedule) => makeCopy(schedule, dayKey, made));
}

/** At most this many copies of one repeating note are computed ahead. */
const MAX_COMING = 7;

/**
 * The next copies of each repeating note that are still to be made for some days, from `first` on. Their reminders
 * must be scheduled before: the user may not open the application on the day.
 */
export function comingCopies(
  data: NoteData,
  repeating: Repeating,
  first: DayKey,
  days: number,
): readonly Block[] {
  if (repeating.schedules.length === 0) return [];
  const counts = new Map<Schedule, number>();
  return Array.from({ length: days }, (_, later) => addDays(first, later)).flatMap((dayKey) => {
    const schedules = repeating.schedules.filter((one) => (counts.get(one) ?? 0) < MAX_COMING);
    const missing = missingOn(data, { ...repeating, schedules }, dayKey);
    for (const schedule of missing) counts.set(schedule, (counts.get(schedule) ?? 0) + 1);
    return missing.map((schedule) => copyAhead(schedule, dayKey));
  });
}

const copiesAhead = perRecord((_: Schedule) => new Map<DayKey, Block>());

/** Returns the same record each time, since `itemTimesIn` caches the times by record. */
function copyAhead(schedule: Schedule, dayKey: DayKey): Block {
  const made = copiesAhead(schedule);
  const createdAt = new Date(...readDayKey(dayKey)).getTime();
  const copy = made.get(dayKey) ?? makeCopy(schedule, dayKey, { createdAt });
  made.set(dayKey, copy);
  return copy;
}

/** When and where a copy is made. */
type Made = Pick<Block, 'createdAt' | 'utcOffset'>;

/** Derives all ids from schedule and day: two phones can both make the copy and tick items before they sync. */
function makeCopy(schedule: Schedule, dayKey: DayKey, made: Made): Block {
  const id = copyId(schedule.id, dayKey);
  return {
    id,
    dayKey,
    ...made,
    // An early time, so that a copy created later on another phone doesn't replace changes of this one.
    updatedAt: schedule.createdAt,
    title: schedule.title,
    segments: schedule.segments.map((segment) =>
      reuseSegment(segment, 'preset', (old) => importId(`${id} ${old}`)),
    ),
    saved: false,
    scheduleId: schedule.id,
  };
}

/** What the copy of a repeating note was when it was made; undefined for any other note. */
export function copyAsMade(
  settings: Pick<Settings, 'schedules'>,
  { id, scheduleId, createdAt, utcOffset }: Block,
): Block | undefined {
  const schedule = scheduleOf(settings, { scheduleId });
  const day = dayOfCopy(id);
  if (!schedule || !day) return undefined;
  const copy = makeCopy(schedule, day, {
    createdAt,
    ...(utcOffset !== undefined && { utcOffset }),
  });
  return copy.id === id ? copy : undefined;
}

/** Whether the copy of a repeating note is unchanged since it was made. */
export const isUntouchedCopy = ({ scheduleId, createdAt, updatedAt }: Block): boolean =>
  scheduleId !== undefined && updatedAt < createdAt;

const findPinnedRepeats = recordsWhere(
  (block: Block) => block.pinned === true && block.scheduleId !== undefined,
);

/** Puts the copies due on the day at its top. A pin passes from an earlier note to its new copy. */
export function addScheduledCopies(
  data: NoteData,
  repeating: Repeating,
  dayKey: DayKey,
  updatedAt: Millis,
): NoteData {
  const copies = copiesToMake(data, repeating, dayKey, updatedAt);
  if (copies.length === 0) return data;

  const copied = new Set(copies.map((copy) => copy.scheduleId));
  const pinnedBefore = findPinnedRepeats(data.blocks).filter(
    ({ pageId, dayKey: day, scheduleId }) => !pageId && day < dayKey && copied.has(scheduleId),
  );
  const takesPin = new Set(pinnedBefore.map((block) => block.scheduleId));
  const dayIds = [...copies.map((copy) => copy.id), ...(own(data.days, dayKey) ?? [])];
  return withBlocks({ ...data, days: { ...data.days, [dayKey]: dayIds } }, [
    ...pinnedBefore.map((block) => ({ ...block, pinned: false, updatedAt })),
    ...copies.map((copy) => (takesPin.has(copy.scheduleId) ? { ...copy, pinned: true } : copy)),
  ]);
}

/**
 * Adds the last copy of each repeating note that was due in the past week, if nobody opened the application on that day.
 * Otherwise a missed note for the 31st would only come back a month later. A note that is due again today doesn't need
 * its missed copies.
 */
export function addMissedCopies(
  data: NoteData,
  { schedules, syncTombstones }: Repeating,
  today: DayKey,
  updatedAt: Millis,
): NoteData {
  const days = daysBefore(today, LOOSE_END_DAYS);
  const waiting = schedules.filter((schedule) => !isDue(schedule, today));
  const lastDue = new Map(
    waiting.map((schedule) => [schedule, days.find((dayKey) => isDue(schedule, dayKey))]),
  );
  return days.reduce((result, dayKey) => {
    const missed = waiting.filter(
      // Before its last change, the note may not have repeated on that day.
      (schedule) => lastDue.get(schedule) === dayKey && dayKey > changedOn(schedule),
    );
    return addScheduledCopies(result, { schedules: missed, syncTombstones }, dayKey, updatedAt);
  }, data);
}

/** The day on which the rule or the content of a repeating note was last set. */
export const changedOn = ({ createdAt, updatedAt = createdAt }: Schedule): DayKey =>
  dayKeyFor(updatedAt);

export type ScheduleNotice = {
  readonly id: string;
  readonly at: Millis;
  readonly title: string;
  readonly body: string;
};

/** The first characters of every notice's id. */
export const SCHEDULE_NOTICE_PREFIX = 'sched:';
/** The phone delivers the notices at this hour. */
const SCHEDULE_NOTICE_HOUR = 8;
const MAX_NOTICES = 24;

/** The notices of the coming mornings on which a repeating note comes back, the earliest first. */
export function scheduleNotices(
  data: NoteData,
  repeating: Repeating,
  now: Date,
  days = 21,
): ScheduleNotice[] {
  const mornings = Array.from(
    { length: days },
    (_, offset) =>
      new Date(now.getFullYear(), now.getMonth(), now.getDate() + offset, SCHEDULE_NOTICE_HOUR),
  );
  return mornings
    .filter((morning) => morning > now)
    .flatMap((morning) => {
      const dayKey = dayKeyFor(morning);
      return missingOn(data, repeating, dayKey).map((schedule) => ({
        id: `${SCHEDULE_NOTICE_PREFIX}${schedule.id}:${dayKey}`,
        at: morning.getTime(),
        title: titleOrText(schedule) || 'Your scheduled note',
        body: 'It’s back on Today, fresh and ready.',
      }));
    })
    .slice(0, MAX_NOTICES);
}

export type ScheduleChange = {
  readonly data: NoteData;
  readonly schedules: readonly Schedule[];
  /** Ids to record as deleted: those of a stopped schedule, or of a copy that must never be made. */
  readonly gone: readonly string[];
};

/**
 * Makes a day's note repeat by the rule, or ends it without one. Null when there is nothing to do.
 * The schedule keeps the note as it is now: what is written later changes neither it nor its copies.
 * A note that was moved to a page can only stop.
 */
export function applySchedule(
  data: NoteData,
  { schedules }: Pick<Settings, 'schedules'>,
  noteId: string,
  rule: ScheduleRule | null | undefined,
  today: DayKey,
  updatedAt: Millis,
): ScheduleChange | null {
  const block = own(data.blocks, noteId);
  if (!block) return null;
  const current = scheduleOf({ schedules }, block);
  if (!rule || neverRepeats(rule)) {
    if (!current) return null;
    const others = schedules.filter((schedule) => schedule !== current);
    return { data, schedules: others, gone: [current.id] };
  }
  if (block.pageId) return null;

  const schedule = scheduleFromBlock(block, rule, current, today, updatedAt);
  return {
    data:
      block.scheduleId === schedule.id
        ? data
        : updateBlock(data, noteId, (note) => ({ ...note, scheduleId: schedule.id }), updatedAt),
    schedules: current
      ? schedules.map((other) => (other === current ? schedule : other))
      : [...schedules, schedule],
    // The original note counts as the copy of its own day, even after it was deleted or moved.
    gone: current ? [] : [copyId(schedule.id, block.dayKey)],
  };
}

/**
 * When a backup restores a repeating note that was stopped, the note has a new id. This updates its copies to that
 * id: otherwise today would get a second copy.
 */
export function followRestored(
  data: NoteData,
  before: readonly Schedule[],
  restored: readonly Schedule[],
  updatedAt: Millis,
): NoteData {
  const held = new Set(restored.map(({ id }) => id));
  const newIds = new Map(
    before
      .filter(({ id }) => !held.has(id))
      .map((old) => [
        old.id,
        restored.find((schedule) => isSame({ ...schedule, id: old.id }, old))?.id,
      ]),
  );
  const followers = valuesOf(data.blocks).flatMap((block) => {
    const scheduleId = newIds.get(block.scheduleId ?? '');
    return scheduleId ? { ...block, scheduleId, updatedAt } : [];
  });
  return followers.length > 0 ? withBlocks(data, followers) : data;
}

/** Monthly and yearly rules follow from their start date, and have no weekdays. */
const neverRepeats = (rule: ScheduleRule) =>
  rule.days.length === 0 && ['week', 'fortnight'].includes(repeatOf(rule));

function scheduleFromBlock(
  block: Block,
  rule: ScheduleRule,
  current: Schedule | undefined,
  today: DayKey,
  updatedAt: Millis,
): Schedule {
  const every = repeatOf(rule);
  // If only the weekdays change, the fortnights stay the same. Another repeat starts today.
  const start = (current && repeatOf(current) === every && current.start) || today;
  return {
    id: current?.id ?? newId(),
    title: block.title,
    segments: withHalfDays(block).segments.map((segment) => reuseSegment(segment, 'preset')),
    days: [...new Set(rule.days)].sort((a, b) => a - b),
    createdAt: current?.createdAt ?? updatedAt,
    ...(every !== 'week' && { every, start }),
    updatedAt: laterThan(current?.updatedAt ?? current?.createdAt ?? 0, updatedAt),
  };
}
