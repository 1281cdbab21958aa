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
 * Makes Today show the next day, at midnight or when the user comes back. An open note is closed first, so that the
 * next words go to the new day. If the user is still writing in it, Today keeps the old day until they finish.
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
    // The phone's clock was set back to the day that Today still shows.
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
    // The user may still be typing, so open a note for the next keys. After a time away, `openToTyping` decides.
    if (writesOnToday && leftAt === null) onceSeen(() => startBlockOnToday('text'));
  }

  const stops = [
    onAppState((state) => {
      if (state === 'background') leftAt ??= now();
    }),
    followToday(look),
    hearOf('touched', () => {
      // After a computer wakes up, the timer for midnight may not have fired yet.
      look();
      touchedAt = now();
    }),
    // `selection` changes with every key.
    useUI.subscribe(({ editing, selection }, before) => {
      if (editing !== before.editing || selection !== before.selection) touchedAt = now();
    }),
  ];
  return () => {
    stopWaiting();
    for (const stop of stops) stop();
  };
}
