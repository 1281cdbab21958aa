import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { whenNobodyWrites } from '@/state/whenNobodyWrites';
import { sweepDeleted } from './persistence';
import { sweepPhotos } from './photos';

/** After the check of all notes and their first copy, which a start begins with. */
const FIRST_MS: Millis = 10_000;
const AGAIN_MS: Millis = 3_600_000;

/** The background job: what was deleted leaves the files within the day, and its photos later, however long the application runs. */
export function startSweeping(): () => void {
  let cancel = () => {};
  const sweep = () => {
    cancel();
    cancel = whenNobodyWrites(() => void sweepDeleted().then(() => sweepPhotos().catch(() => {})));
  };
  const cancelFirst = after(FIRST_MS, sweep);
  const stop = every(AGAIN_MS, sweep);
  return () => {
    cancelFirst();
    stop();
    cancel();
  };
}
