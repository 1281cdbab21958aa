import { createEventInCalendarAsync } from 'expo-calendar/legacy';
import type { PhoneCalendar } from './types';

/** Android needs whole days as midnights in UTC. */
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
      // In a new task the call would resolve at once, as if the user had closed the calendar.
      { startNewActivityTask: false },
    );
  },
};
