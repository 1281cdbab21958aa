import { syncCheckIn } from './checkIn';
import { syncReminders } from './reminders';
import { syncScheduleNotices } from './scheduleNotices';

/** Brings all that the phone shall deliver later in line with the notes. */
export async function syncPlanned(): Promise<void> {
  await Promise.all([syncReminders(), syncScheduleNotices(), syncCheckIn()]);
}
