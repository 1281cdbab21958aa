import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { nextTurn } from '@/platform/nextTurn';

/** Less than a frame, with room for what the user does meanwhile. */
const AT_ONCE_MS: Millis = 4;

/**
 * Lets others have their turn in the midst of long work. Call it often, and wait for what it gives, if
 * anything.
 *
 *     const rest = pace();
 *     if (rest) await rest;
 */
export function createPace(): () => Promise<void> | undefined {
  let steps = 0;
  let end = now() + AT_ONCE_MS;
  return () => {
    steps += 1;
    if (steps % 16 > 0 || now() < end) return;
    return nextTurn().then(() => {
      end = now() + AT_ONCE_MS;
    });
  };
}
