import { doneEditing, startBlockOnToday } from '@/editor/edits/editSession';
import { noteOf } from '@/editor/edits/noteOf';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { closesOvernight } from '@/model/notes/overnight';
import type { DayKey, Millis } from '@/model/records';
import { dayKeyFor, todayKey } from '@/model/time/dayKey';
import { currentAppState, onAppState } from '@/platform/appState';
import { now } from '@/platform/clock';
import { hearOf, tellOf } from '@/state/happenings';
import { useShownDay } from '@/state/useShownDay';
import { useUI } from '@/state/useUI';
import { whenNotWriting } from '@/state/whenNotWriting';
import { followToday } from '@/ui/time/followToday';
import { onceSeen } from '@/ui/timing/onceSeen';
import { beginDay } from './beginDay';

/**
 * Turns Today to the next day, at midnight or when the user comes back. The open note comes first: it is
 * closed, or Today waits for it. So nothing that is written on the new day lands on the old one.
 */
export function followDays(isOnToday: () => boolean): () => void {
  let leftAt: Millis | null = null;
  let touchedAt = now();
  let stopWaiting = () => {};

  function look(): void {
    const today = todayKey();
    const { dayKey, isToday } = useShownDay.getState();
    stopWaiting();
    if (dayKey !== today) turnTo(today);
    // The clock was set back while a note kept the old day on the screen.
    else if (!isToday) useShownDay.setState({ isToday: true });

    if (leftAt === null || currentAppState() !== 'active') return;
    const isNextDay = dayKeyFor(leftAt) !== today;
    leftAt = null;
    if (isNextDay) tellOf('cameNextDay');
  }

  function turnTo(today: DayKey): void {
    const { editing } = useUI.getState();
    const writesOnToday = editing !== null && isOnToday();
    if (editing) {
      const note = noteOf(editing.blockId);
      const isBlank = writesOnToday && note !== undefined && blockIsEmpty(note);
      const awayMs = leftAt === null ? 0 : now() - leftAt;
      if (!closesOvernight({ isBlank, awayMs, restedMs: now() - touchedAt })) {
        useShownDay.setState({ isToday: false });
        stopWaiting = whenNotWriting(look);
        return;
      }
      doneEditing();
    }
    beginDay(today);
    useShownDay.setState(({ dayKey, turned }) => ({
      dayKey: today,
      isToday: true,
      turned: turned || today > dayKey,
    }));
    // Keys that are pressed next still find a note. After a time away `openToTyping` decides.
    if (writesOnToday && leftAt === null) onceSeen(() => startBlockOnToday('text'));
  }

  const stops = [
    onAppState((state) => {
      if (state === 'background') leftAt ??= now();
    }),
    followToday(look),
    hearOf('touched', () => {
      // A computer that has just woken up may not have noticed the new day yet.
      look();
      touchedAt = now();
    }),
    // Every key moves the caret.
    useUI.subscribe(({ editing, selection }, before) => {
      if (editing !== before.editing || selection !== before.selection) touchedAt = now();
    }),
  ];
  return () => {
    stopWaiting();
    for (const stop of stops) stop();
  };
}
