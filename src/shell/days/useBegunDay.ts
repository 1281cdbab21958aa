import { useLayoutEffect, useState } from 'react';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { useShownDay } from '@/state/useShownDay';
import { whenNotWriting } from '@/state/whenNotWriting';
import { beginDay } from './beginDay';

/** Gives Today the notes it begins with, and copies of what is set to repeat later on. */
export function useBegunDay(): void {
  // During the first render, not after it: an empty day would be drawn first, and animate away.
  useState(openToday);
  const schedules = useNotes(({ settings }) => settings.schedules);
  useLayoutEffect(() => {
    if (schedules.length > 0) return whenNotWriting(() => beginDay(todayKey()));
  }, [schedules]);
}

function openToday(): void {
  const dayKey = todayKey();
  beginDay(dayKey);
  useShownDay.setState({ dayKey, isToday: true, turned: false });
}
