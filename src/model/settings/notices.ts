import { flag, mapOf, maybe, maybeDay, text, texts, time } from './fields';
import { deviceOnly, preference } from './setting';

export const noticeSettings = {
  itemReminders: preference(flag(true)),
  /** Reminder id to the end of its snooze. */
  reminderSnoozes: deviceOnly(mapOf(time())),
  scheduleNotices: deviceOnly(flag(true)),
  checkIn: preference(flag(false)),
  checkInTime: preference(text('18:00')),

  topOfMind: preference(flag(false)),
  topOfMindPosted: deviceOnly(maybeDay()),
  topOfMindPostedSummary: deviceOnly(maybe(text())),
  topOfMindDoneFor: deviceOnly(maybeDay()),

  /** The offer to put a list on the lock screen. */
  lockSuggestOff: preference(flag(false)),
  lockSuggestDismissed: preference(texts()),
};
