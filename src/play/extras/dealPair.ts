import { nextPair } from '@/model/play/nextPair';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { keepWidgets } from './keepWidgets';

/** Whether this start of the application has chosen a pair. */
let hasDealt = false;
let wasShuffled = false;

/** Chooses another game and another card. */
function dealPair(): void {
  hasDealt = true;
  keepWidgets(nextPair(useNotes.getState().settings.crazyWidgets, todayKey(now())).mem);
}

/** Chooses another pair because the user asked for it. From then on, Today shows a new pair each time it opens. */
export function shufflePair(): void {
  wasShuffled = true;
  dealPair();
}

/** Chooses another pair at the first opening of Today, and at each one after the user has asked for others. */
export function dealWhenDue(): void {
  const isDealt = useNotes.getState().settings.crazyWidgets.pair !== null;
  if (!hasDealt || wasShuffled || !isDealt) dealPair();
}
