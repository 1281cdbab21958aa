import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';

/** Less than a frame, with room for what the user does meanwhile. */
const AT_ONCE_MS: Millis = 4;

/**
 * Lets others have their turn in the midst of long work. Call it often, and wait for what it gives, if
 * anything.
 *
 *     const pace = createPace();
 *     for (const note of notes) {
 *       read(note);
 *       await pace();
 *     }
 */
export function createPace(): () => Promise<void> | undefined {
  let steps = 0;
  let end = now() + AT_ONCE_MS;
  return () => {
    steps += 1;
    if (steps % 16 > 0 || now() < end) return;
    return new Promise<void>((resolve) => {
      after(0, () => {
        end = now() + AT_ONCE_MS;
        resolve();
      });
    });
  };
}
