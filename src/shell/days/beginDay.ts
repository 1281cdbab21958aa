import { Platform } from 'react-native';
import { nameTomorrow } from '@/model/notes/tomorrowList';
import type { DayKey } from '@/model/records';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { followTodaysRepeats } from '@/surfaces/lockScreen/followChecklist';

/**
 * Makes today's copies of repeating notes, and renames a list called "Tomorrow" from the day before. Call this before
 * the day is rendered, or the new notes push the others down.
 */
export function beginDay(today: DayKey): void {
  const { data, makeScheduledCopies, changeNotes } = useNotes.getState();
  makeScheduledCopies(today);
  changeNotes((notes) => nameTomorrow(notes, today, now()));
  if (Platform.OS !== 'web') followTodaysRepeats(today, data).catch(() => {});
}
