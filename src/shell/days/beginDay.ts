import { Platform } from 'react-native';
import { nameTomorrow } from '@/model/notes/tomorrowList';
import type { DayKey } from '@/model/records';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { followTodaysRepeats } from '@/surfaces/lockScreen/followChecklist';

/**
 * Gives a day the notes it begins with: the copies of repeating notes, and the list made for it the day
 * before, which takes its name. Call it before the day is shown, or they push away what is there.
 */
export function beginDay(today: DayKey): void {
  const { data, makeScheduledCopies, changeNotes } = useNotes.getState();
  makeScheduledCopies(today);
  changeNotes((notes) => nameTomorrow(notes, today, now()));
  if (Platform.OS !== 'web') followTodaysRepeats(today, data).catch(() => {});
}
