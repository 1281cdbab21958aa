import type { Millis } from '@/model/records';
import type { FunEvent } from './FunEvent';

/** The least time between two events that can come again. */
const FUN_HOUR: Millis = 3_600_000;
/** How many of the events that come once are remembered. */
const REMEMBERED = 200;

export type FunMemory = {
  /** The keys of those that came and won't again, oldest first. */
  readonly seen: readonly string[];
  /** When one that can come again was last shown. */
  readonly lastAt: Millis | null;
};

/** The first event whose turn it is, if any, and what is to be remembered after it. */
export function pickFun(
  candidates: readonly FunEvent[],
  state: FunMemory,
  now: Millis,
): { readonly show: FunEvent | null; readonly state: FunMemory } {
  const { seen, lastAt } = state;
  // A clock that was set back lets nobody wait for longer than the hour.
  const isResting = lastAt !== null && Math.abs(now - lastAt) < FUN_HOUR;
  const show = candidates.find(({ key, once }) => !seen.includes(key) && (once || !isResting));
  if (!show) return { show: null, state };
  return {
    show,
    state: show.once ? { seen: remember([...seen, show.key]), lastAt } : { seen, lastAt: now },
  };
}

/** What came for a day that is over can be forgotten. The rest would come a second time. */
function remember(keys: readonly string[]): readonly string[] {
  const ofDays = keys.filter((key) => key.includes(':'));
  const forgotten = new Set(ofDays.slice(0, Math.max(0, keys.length - REMEMBERED)));
  return keys.filter((key) => !forgotten.has(key)).slice(-REMEMBERED);
}
