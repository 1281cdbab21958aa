import { valuesOf } from '@/model/layeredMap';
import { changedOn, comingCopies } from '@/model/notes/schedules';
import {
  type DesiredReminder,
  desiredReminders,
  REMINDER_PREFIX,
  remindersWithIds,
  withoutHandled,
} from '@/model/notices/desiredReminders';
import { itemTimesIn } from '@/model/notices/itemTimes';
import { planReminders } from '@/model/notices/planNotices';
import { SNOOZE_MINUTES, withSnoozes } from '@/model/notices/withSnoozes';
import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';
import { addDays, dayKeyFor, todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { inSlices } from '@/platform/nextTurn/pace';
import { notifications } from '@/platform/notifications';
import type { Buttons, Channel } from '@/platform/notifications/types';
import { notesAsLeft } from '@/state/notesAsLeft';
import { useNotes } from '@/state/useNotes';
import { hideOutside, NOTICE_COVERS } from '@/surfaces/covers/covers';
import { createNoticeSync, endOfItsDay, type PlannedNotice } from './createNoticeSync';

export const REMINDER_DONE_ACTION = 'item-done';
export const REMINDER_SNOOZE_ACTION = 'item-snooze';

const REMINDER_CATEGORY: Buttons = {
  id: 'item-reminder',
  buttons: [
    { id: REMINDER_DONE_ACTION, title: 'Done' },
    { id: REMINDER_SNOOZE_ACTION, title: `Snooze ${SNOOZE_MINUTES} min` },
  ],
};

const CHANNEL: Channel = {
  id: 'reminders',
  name: 'Reminders',
  description: 'For list items with a time, like “Call the bank at 3pm”.',
  manner: 'loud',
};

function toNotice(reminder: DesiredReminder, settings: Settings): PlannedNotice {
  const { id, at, blockId, segId, itemId, title, body, locked } = reminder;
  return {
    id,
    at,
    data: { at, blockId, segId, itemId },
    channel: CHANNEL,
    buttons: REMINDER_CATEGORY,
    // The reminder of a page says "Tomorrow".
    ...(!blockId && { lapses: endOfItsDay(at) }),
    ...(locked || hideOutside(settings) ? NOTICE_COVERS.reminder : { title, body }),
  };
}

/**
 * When the next copy of a repeating note reminds of the same item. That one replaces this one: otherwise a phone that
 * was off for a week would show it seven times.
 */
function nextTime(
  { at, title, scheduleId }: DesiredReminder,
  all: readonly DesiredReminder[],
): Millis | undefined {
  if (scheduleId === undefined) return undefined;
  return all.find(
    (other) => other.at > at && other.title === title && other.scheduleId === scheduleId,
  )?.at;
}

/**
 * For how many days the phone gets the reminders of copies that repeating notes will have. It covers the next copy of
 * a monthly note, also when today's is the last one.
 */
const DAYS_AHEAD = 32;
const DAYS_BACK = 6;

/**
 * The copies that repeating notes haven't got yet. Those of the last days count too: 'Dentist Wednesday 3pm', in a note
 * for Sundays, must ring although the application wasn't opened on Sunday.
 */
function unmadeCopies(
  data: NoteData,
  settings: Settings,
  today: DayKey,
  days: number,
): readonly Block[] {
  const missed = comingCopies(data, settings, addDays(today, -DAYS_BACK), DAYS_BACK);
  // Before its last change, the note may not have repeated on these days.
  const changed = new Map(settings.schedules.map((schedule) => [schedule.id, changedOn(schedule)]));
  return [
    ...missed.filter(({ scheduleId = '', dayKey }) => (changed.get(scheduleId) ?? '') < dayKey),
    ...comingCopies(data, settings, today, days),
  ];
}

const syncScheduled = createNoticeSync({
  wanted: ({ data, settings }, after) => {
    const { itemReminders, looseEndsHandled: handled, reminderSnoozes } = settings;
    const coming = unmadeCopies(data, settings, dayKeyFor(after), DAYS_AHEAD);
    const desired = itemReminders ? desiredReminders(data, after, handled, coming) : [];
    const reminders = withSnoozes(desired, data, reminderSnoozes, after);
    return withoutHandled(reminders, handled).map((reminder, _, all) => {
      const lapses = nextTime(reminder, all);
      return { ...toNotice(reminder, settings), ...(lapses && { lapses }) };
    });
  },
  plan: planReminders,
});

/** Dismisses delivered reminders whose item is now done, moved to another day, deleted or locked. */
async function dismissSettled(): Promise<void> {
  const shown = (await notifications.shown()).filter(({ id }) => id.startsWith(REMINDER_PREFIX));
  if (shown.length === 0) return;
  const { settings } = useNotes.getState();
  const ids = new Set(shown.map(({ id }) => id));
  const data = notesAsLeft();
  const unmade = unmadeCopies(data, settings, todayKey(now()), 1);
  const open = new Map(
    withoutHandled(remindersWithIds(data, ids, unmade), settings.looseEndsHandled).map(
      (reminder) => [reminder.id, toNotice(reminder, settings).title],
    ),
  );
  for (const { id, title } of shown) {
    // A reminder that was delivered without its text stays after the user turned the lock off.
    const isCover = title === NOTICE_COVERS.reminder.title;
    if (!open.has(id) || (open.get(id) !== title && !isCover)) await notifications.dismiss(id);
  }
}

const NOTES_PER_SLICE = 100;
/** How many notes there were when `readAhead` last ran. */
let read = 0;

/**
 * Fills the cache of `itemTimesIn` for all notes, in slices. Otherwise the first sync after a start would do so at
 * once, and block a tap.
 */
async function readAhead(): Promise<void> {
  const blocks = valuesOf(useNotes.getState().data.blocks);
  if (blocks.length - read < NOTES_PER_SLICE) return;
  const pace = inSlices(() => {});
  for (const [index, block] of blocks.entries()) {
    itemTimesIn(block);
    if (index % NOTES_PER_SLICE === 0) await pace(0);
  }
  read = blocks.length;
}

/** Updates the phone's reminders from the notes. Never rejects: the next call tries again. */
export async function syncReminders(): Promise<void> {
  await readAhead();
  await syncScheduled(true);
  await dismissSettled().catch(() => {});
}
