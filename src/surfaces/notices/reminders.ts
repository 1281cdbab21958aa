import {
  type DesiredReminder,
  desiredReminders,
  REMINDER_PREFIX,
  remindersWithIds,
} from '@/model/notices/desiredReminders';
import { planReminders } from '@/model/notices/planNotices';
import { SNOOZE_MINUTES, withSnoozes } from '@/model/notices/withSnoozes';
import type { Settings } from '@/model/settings';
import { now } from '@/platform/clock';
import { notifications } from '@/platform/notifications';
import type { Buttons, Channel } from '@/platform/notifications/types';
import { useNotes } from '@/state/useNotes';
import { hideOutside, NOTICE_COVERS } from '@/surfaces/covers/covers';
import { createNoticeSync, type PlannedNotice } from './createNoticeSync';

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
    ...(locked || hideOutside(settings) ? NOTICE_COVERS.reminder : { title, body }),
  };
}

const syncScheduled = createNoticeSync({
  wanted: ({ data, settings }, after) => {
    const desired = settings.itemReminders ? desiredReminders(data, after) : [];
    return withSnoozes(desired, data, settings.reminderSnoozes, after).map((reminder) =>
      toNotice(reminder, settings),
    );
  },
  plan: planReminders,
});

/** Takes away what was delivered for an item that is done by now, or gone, or behind a lock. */
async function dismissSettled(): Promise<void> {
  const shown = (await notifications.shown()).filter(({ id }) => id.startsWith(REMINDER_PREFIX));
  if (shown.length === 0) return;
  const { data, settings } = useNotes.getState();
  const ids = new Set(shown.map(({ id }) => id));
  const open = new Map(
    remindersWithIds(data, ids, new Date(now())).map((reminder) => [
      reminder.id,
      toNotice(reminder, settings).title,
    ]),
  );
  for (const { id, title } of shown) {
    if (open.get(id) !== title) await notifications.dismiss(id);
  }
}

/** Brings the phone's reminders in line with the notes. Never fails: the next call tries again. */
export async function syncReminders(): Promise<void> {
  await syncScheduled(true);
  await dismissSettled().catch(() => {});
}
