import type { DayKey } from '@/model/records';
import { formatDayMonth } from '@/model/time/dayKey';
import { dailyPick, type Voice } from '@/voice/voice';

export type EmptyCopy = { readonly title?: string; readonly line: string };

/** What a day other than today says while it is empty, and below its last note. */
export function otherDayCopy(dayKey: DayKey, todayKey: DayKey, locale?: string) {
  const day = formatDayMonth(dayKey, locale);
  return dayKey > todayKey
    ? {
        empty: {
          title: 'Nothing here yet',
          line: `What you write here will be on Today on ${day}.`,
        },
        endLine: 'Here on Today when the day comes',
      }
    : {
        empty: { title: 'A quiet day', line: `Nothing was written on ${day}.` },
        endLine: 'Notes you add here stay on this day',
      };
}

/** What an empty Today says, one thing a day; after a midnight the user saw, that it is new. */
export function emptyTodayCopy(dayKey: DayKey, voice: Voice, freshPage: boolean): EmptyCopy {
  return freshPage
    ? { title: 'A fresh page', line: 'Yesterday is safe in Calendar.' }
    : { line: dailyPick(voice.empty, dayKey) };
}
