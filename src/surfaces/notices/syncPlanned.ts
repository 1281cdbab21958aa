import { syncCheckIn } from './checkIn';
import { syncReminders } from './reminders';
import { syncScheduleNotices } from './scheduleNotices';

/** Updates all notices that the phone has scheduled for later. */
export async function syncPlanned(): Promise<void> {
  await Promise.all([syncReminders(), syncScheduleNotices(), syncCheckIn()]);
}
