import { valuesOf } from '@/model/layeredMap';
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
import type { Settings } from '@/model/settings';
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
    // That of a page says "Tomorrow".
    ...(!blockId && { lapses: endOfItsDay(at) }),
    ...(locked || hideOutside(settings) ? NOTICE_COVERS.reminder : { title, body }),
  };
}

const syncScheduled = createNoticeSync({
  wanted: ({ data, settings }, after) => {
    const { itemReminders, looseEndsHandled: handled, reminderSnoozes } = settings;
    const desired = itemReminders ? desiredReminders(data, after, handled) : [];
    const reminders = withSnoozes(desired, data, reminderSnoozes, after);
    return withoutHandled(reminders, handled).map((reminder) => toNotice(reminder, settings));
  },
  plan: planReminders,
});

/** Takes away what was delivered for an item that is done by now, carried on, gone, or behind a lock. */
async function dismissSettled(): Promise<void> {
  const shown = (await notifications.shown()).filter(({ id }) => id.startsWith(REMINDER_PREFIX));
  if (shown.length === 0) return;
  const { settings } = useNotes.getState();
  const ids = new Set(shown.map(({ id }) => id));
  const open = new Map(
    withoutHandled(remindersWithIds(notesAsLeft(), ids), settings.looseEndsHandled).map(
      (reminder) => [reminder.id, toNotice(reminder, settings).title],
    ),
  );
  for (const { id, title } of shown) {
    if (open.get(id) !== title) await notifications.dismiss(id);
  }
}

/** So many notes are read for their times in one go. */
const AT_ONCE = 100;
let read = 0;

/** Reads the notes of all years in slices. In one go, the first run after a start would hold up a tap. */
async function readAhead(): Promise<void> {
  const blocks = valuesOf(useNotes.getState().data.blocks);
  if (blocks.length - read < AT_ONCE) return;
  const pace = inSlices(() => {});
  for (const [index, block] of blocks.entries()) {
    itemTimesIn(block);
    if (index % AT_ONCE === 0) await pace(0);
  }
  read = blocks.length;
}

/** Brings the phone's reminders in line with the notes. Never fails: the next call tries again. */
export async function syncReminders(): Promise<void> {
  await readAhead();
  await syncScheduled(true);
  await dismissSettled().catch(() => {});
}
