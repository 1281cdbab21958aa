import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { whenNotWriting } from '@/state/whenNotWriting';
import { sweepDeleted } from './persistence';
import { sweepPhotos } from './photos';

/** Late enough for the start to check all notes and make their first copy. */
const FIRST_MS: Millis = 10_000;
const AGAIN_MS: Millis = 3_600_000;

/**
 * The background job that removes deleted notes from the files within a day, and their photos later. It
 * repeats, as the application may run for weeks.
 */
export function startSweeping(): () => void {
  let cancel = () => {};
  const sweep = () => {
    cancel();
    cancel = whenNotWriting(() => void sweepDeleted().then(() => sweepPhotos().catch(() => {})));
  };
  const cancelFirst = after(FIRST_MS, sweep);
  const stop = every(AGAIN_MS, sweep);
  return () => {
    cancelFirst();
    stop();
    cancel();
  };
}
