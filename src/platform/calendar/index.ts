import { createEventInCalendarAsync } from 'expo-calendar/legacy';
import type { PhoneCalendar } from './types';

/** Android takes whole days by the midnights of Greenwich. */
const wholeDay = (day: Date) =>
  new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate()));

export const phoneCalendar: PhoneCalendar = {
  givesFile: false,
  offer: async ([{ id: _, start, end, allDay = false, ...event }]) => {
    await createEventInCalendarAsync(
      {
        ...event,
        allDay,
        startDate: allDay ? wholeDay(start) : start,
        endDate: allDay ? wholeDay(end) : end,
      },
      // As a task of its own it would seem closed at once.
      { startNewActivityTask: false },
    );
  },
};
