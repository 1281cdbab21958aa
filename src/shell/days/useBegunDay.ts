import { useLayoutEffect, useState } from 'react';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { useShownDay } from '@/state/useShownDay';
import { whenNotWriting } from '@/state/whenNotWriting';
import { beginDay } from './beginDay';

/** Begins the day at the start, and again when the user lets another note repeat. */
export function useBegunDay(): void {
  // During the first render, not in an effect: otherwise an empty day would be rendered first, and animate away.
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
