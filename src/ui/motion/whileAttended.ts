import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';

/** Without a touch for this long, the user has probably left, and animations would only warm the phone. */
const UNTOUCHED_MS: Millis = 120_000;

/** Tells whether the user is there, which means that they touched the application not long ago. */
export function whileAttended(tell: (runs: boolean) => void): () => void {
  let cancel = () => {};
  const run = () => {
    cancel();
    cancel = after(UNTOUCHED_MS, () => tell(false));
    tell(true);
  };
  run();
  const stopHearing = hearOf('touched', run);
  return () => {
    cancel();
    stopHearing();
    tell(false);
  };
}
