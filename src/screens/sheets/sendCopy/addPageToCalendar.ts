import { calendarEvents } from '@/model/plans/calendarEvents';
import { dayKeyFor, todayKey } from '@/model/time/dayKey';
import { formatDaySeen, formatWeekday } from '@/model/time/formatDay';
import { phoneCalendar } from '@/platform/calendar';
import { pageLink } from '@/platform/links';
import { useNotes } from '@/state/useNotes';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { ask, tell } from '@/ui/dialog/dialog';

/**
 * Adds the days of a page to the phone's calendar. Its dialog takes one event at a time and never
 * reports whether that was saved, so the user is asked before each further one.
 */
export async function addPageToCalendar(pageId: string): Promise<void> {
  const permit = await askPermit({ pageId });
  if (!permit) return;
  const events = calendarEvents(useNotes.getState().data, pageId, pageLink(pageId));
  const [first, ...others] = events;
  if (!first) return;
  try {
    if (phoneCalendar.givesFile) {
      await phoneCalendar.offer([first, ...others], permit);
      await tell(fileTitle(events.length), 'Each event links back to this page.');
      return;
    }
    await phoneCalendar.offer([first], permit);
    for (const [index, event] of others.entries()) {
      // Locked pages close when the user leaves for the calendar.
      if (!canReadPageNow({ pageId })) return;
      const day = dayKeyFor(event.start);
      const answer = await ask(
        `Add ${formatWeekday(day)} ${formatDaySeen(todayKey(), day)} too?`,
        `Day ${index + 2} of ${events.length}`,
        [{ label: 'Stop', kind: 'cancel' }, { label: 'Add Day' }],
      );
      if (answer === 'Stop' || !canReadPageNow({ pageId })) return;
      await phoneCalendar.offer([event], permit);
    }
  } catch {
    await tell('Couldn’t open Calendar', 'Try again in a moment.');
  }
}

const fileTitle = (days: number) =>
  days === 1 ? 'Open the file to add the day' : `Open the file to add ${days} days`;
