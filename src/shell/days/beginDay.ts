import { Platform } from 'react-native';
import { nameTomorrow } from '@/model/notes/tomorrowList';
import type { DayKey } from '@/model/records';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { followTodaysRepeats } from '@/surfaces/lockScreen/followChecklist';

/**
 * Makes today's copies of repeating notes and those of missed days, and renames a list called "Tomorrow" from the day
 * before. Call this before the day is rendered, or the new notes push the others down.
 */
export function beginDay(today: DayKey): void {
  const { data, makeScheduledCopies, makeMissedCopies, changeNotes } = useNotes.getState();
  makeScheduledCopies(today);
  makeMissedCopies(today);
  changeNotes((notes) => nameTomorrow(notes, today, now()));
  if (Platform.OS !== 'web') followTodaysRepeats(today, data).catch(() => {});
}
