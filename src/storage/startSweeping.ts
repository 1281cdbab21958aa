import type { Millis } from '@/model/records';
import { every } from '@/platform/clock/every';
import { whenNobodyWrites } from '@/state/whenNobodyWrites';
import { sweepDeleted } from './persistence';

const HOUR_MS: Millis = 3_600_000;

/** The background job: what was deleted leaves the files within the day, however long the application runs. */
export function startSweeping(): () => void {
  let cancel = () => {};
  const sweep = () => {
    cancel();
    cancel = whenNobodyWrites(() => void sweepDeleted());
  };
  sweep();
  const stop = every(HOUR_MS, sweep);
  return () => {
    stop();
    cancel();
  };
}
