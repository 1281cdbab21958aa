import type { Block } from '@/model/records';
import { type ClockPref, showMoment } from '@/model/time/clockTime';
import { otherYear } from '@/model/time/formatDay';
import { phoneCalendar } from '@/platform/calendar';
import { type CalendarOffer, calendarOffer } from '@/smart/calendarOffer';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { useClockPref } from '@/ui/time/useClockPref';
import { OfferChip } from './OfferChip';

const MOST_REMEMBERED = 300;

/** Offers to put a line that names a day and a time into the phone's calendar. */
export function CalendarLine({ block }: { block: Block }) {
  const clock = useClockPref();
  const dismissed = useNotes(({ settings }) => settings.calendarDismissed);
  const now = new Date();
  const offer = calendarOffer(block, now, dismissed);
  if (!offer) return null;
  const when = whenText(offer.start, now, clock);
  return (
    <OfferChip
      icon="calendar-outline"
      text="Add to Calendar?"
      detail={when}
      accessibilityLabel={`Add ${offer.title} to Calendar, ${when}`}
      onPress={() => void add(block.id, offer)}
      closeLabel="No thanks, not in Calendar"
      onClose={() => setDismissed(offer.key, true)}
    />
  );
}

/** 'Fri 6 Mar, 15:00', or '6 Mar 2028, 15:00' where there is no room for both */
function whenText(start: Date, now: Date, clock: ClockPref): string {
  const [weekday, month] = start.toDateString().split(' ');
  const date = `${start.getDate()} ${month}`;
  const year = otherYear(start, now);
  return `${year ? date + year : `${weekday} ${date}`}, ${showMoment(start, clock)}`;
}

/** Calendars don't report whether the event was saved, so the toast can bring the offer back. */
async function add(blockId: string, { key, title, start, end }: CalendarOffer): Promise<void> {
  const permit = await askPermit({ blockId });
  if (!permit) return;
  const { showToast } = useUI.getState();
  try {
    await phoneCalendar.offer([{ id: `${blockId}-${start.getTime()}`, title, start, end }], permit);
  } catch {
    showToast({ kind: 'info', message: 'Couldn’t open Calendar', durationMs: 2500 });
    return;
  }
  setDismissed(key, true);
  showToast({
    kind: 'info',
    message: phoneCalendar.givesFile ? 'Open the file to add it' : 'Handed to your calendar',
    actionLabel: 'Offer again',
    onAction: () => setDismissed(key, false),
    durationMs: 5000,
  });
}

function setDismissed(key: string, dismissed: boolean): void {
  const { settings, updateSettings } = useNotes.getState();
  const others = settings.calendarDismissed.filter((other) => other !== key);
  const calendarDismissed = dismissed ? [...others, key].slice(-MOST_REMEMBERED) : others;
  updateSettings({ calendarDismissed });
}
