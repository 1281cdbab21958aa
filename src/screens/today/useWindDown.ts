import { useShallow } from 'zustand/react/shallow';
import { todayKey } from '@/model/time/dayKey';
import { windDownNow } from '@/model/time/windDownNow';
import { useNotes } from '@/state/useNotes';
import { useMinute } from '@/ui/time/useMinute';

/** Whether the day is winding down at this minute. */
export function useWindDown(): boolean {
  const wind = useNotes(
    useShallow(({ settings }) => ({
      on: settings.windDown,
      time: settings.windDownTime,
      dismissed: settings.windDownDismissed,
    })),
  );
  const now = useMinute(wind.on);
  return windDownNow(wind, now, todayKey(now));
}
