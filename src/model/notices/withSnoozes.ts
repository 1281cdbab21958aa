import type { Millis, NoteData } from '@/model/records';
import { type DesiredReminder, remindersWithIds } from './desiredReminders';

export const SNOOZE_MINUTES = 10;

/** Reminder id to the end of its snooze. */
type Snoozes = Readonly<Record<string, Millis>>;

const DAY_MS: Millis = 24 * 60 * 60_000;

/** A snooze that ends days from now was made while the clock was wrong. It must not hold the reminder back until then. */
const stillRuns = (end: Millis, now: Date): boolean =>
  end > now.getTime() && end < now.getTime() + DAY_MS;

/** The snoozes with one more, without those that are over. */
export const snooze = (snoozes: Snoozes, id: string, now: Date): Snoozes => ({
  ...Object.fromEntries(Object.entries(snoozes).filter(([, end]) => stillRuns(end, now))),
  [id]: now.getTime() + SNOOZE_MINUTES * 60_000,
});

/** The reminders to come. Snoozed ones come at the end of their snooze, unless their items are done. */
export function withSnoozes(
  desired: readonly DesiredReminder[],
  data: NoteData,
  snoozes: Snoozes,
  now: Date,
): readonly DesiredReminder[] {
  const running = new Map(Object.entries(snoozes).filter(([, end]) => stillRuns(end, now)));
  if (running.size === 0) return desired;
  const missing = new Set(running.keys());
  for (const { id } of desired) missing.delete(id);
  const putOff = remindersWithIds(data, missing);
  return [...desired, ...putOff].map((reminder) => {
    const end = running.get(reminder.id) ?? 0;
    return end > reminder.at ? { ...reminder, at: end } : reminder;
  });
}
