import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { whenNotWriting } from '@/state/whenNotWriting';
import { setOff } from './effects';

const ODDS = 1 / 3;
const DELAY_MS: Millis = 2500;

let isDecided = false;

/** Lets the squiggle run after some starts of the application, at most once each. */
export function launchRun(): () => void {
  if (isDecided) return () => {};
  isDecided = true;
  if (Math.random() >= ODDS) return () => {};
  let stop = () => {};
  const cancel = after(DELAY_MS, () => {
    stop = whenNotWriting(() => setOff('squiggleRun'));
  });
  return () => {
    cancel();
    stop();
  };
}
