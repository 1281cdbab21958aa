import type { Millis } from '@/model/records';
import type { FunEvent } from './FunEvent';

/** The minimum time between two repeatable events. */
const FUN_HOUR: Millis = 3_600_000;
/** How many keys of one-time events are saved. */
const REMEMBERED = 200;

export type FunMemory = {
  /** The keys of the one-time events already shown, oldest first. */
  readonly seen: readonly string[];
  /** When a repeatable event was last shown. */
  readonly lastAt: Millis | null;
};

/** The first event that may be shown now, if any, and the state to save afterwards. */
export function pickFun(
  candidates: readonly FunEvent[],
  state: FunMemory,
  now: Millis,
): { readonly show: FunEvent | null; readonly state: FunMemory } {
  const { seen, lastAt } = state;
  // `abs`, because `lastAt` is in the future after the user sets their clock back.
  const isResting = lastAt !== null && Math.abs(now - lastAt) < FUN_HOUR;
  const show = candidates.find(({ key, once }) => !seen.includes(key) && (once || !isResting));
  if (!show) return { show: null, state };
  return {
    show,
    state: show.once ? { seen: remember([...seen, show.key]), lastAt } : { seen, lastAt: now },
  };
}

/** Drops the oldest keys. First those for a day or an id, because the other events would be shown a second time. */
function remember(keys: readonly string[]): readonly string[] {
  const ofDays = keys.filter((key) => key.includes(':'));
  const forgotten = new Set(ofDays.slice(0, Math.max(0, keys.length - REMEMBERED)));
  return keys.filter((key) => !forgotten.has(key)).slice(-REMEMBERED);
}
