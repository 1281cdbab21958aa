import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';

/** Without a touch for this long, the user has probably left, and animations would only drain the battery. */
const UNTOUCHED_MS: Millis = 120_000;

/** Runs something until the user hasn't touched the application for two minutes, and again from the next touch. */
export function whileAttended(start: () => () => void): () => void {
  let stop: (() => void) | null = null;
  let cancel = () => {};
  const rest = () => {
    stop?.();
    stop = null;
  };
  const attend = () => {
    cancel();
    cancel = after(UNTOUCHED_MS, rest);
    stop ??= start();
  };
  attend();
  const stopHearing = hearOf('touched', attend);
  return () => {
    cancel();
    stopHearing();
    rest();
  };
}
