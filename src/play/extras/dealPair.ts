import { nextPair } from '@/model/play/nextPair';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { keepWidgets } from './keepWidgets';

/** Since the application was started. */
let hasDealt = false;
let wasShuffled = false;

/** Deals another game and another card. */
function dealPair(): void {
  hasDealt = true;
  keepWidgets(nextPair(useNotes.getState().settings.crazyWidgets, todayKey(now())).mem);
}

/** Somebody asked for others. From then on there are new ones whenever they come back. */
export function shufflePair(): void {
  wasShuffled = true;
  dealPair();
}

/** Each start brings others, too. */
export function dealWhenDue(): void {
  const isDealt = useNotes.getState().settings.crazyWidgets.pair !== null;
  if (!hasDealt || wasShuffled || !isDealt) dealPair();
}
