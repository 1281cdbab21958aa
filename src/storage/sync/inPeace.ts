import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';

/** Less than a frame, with room for what the user does meanwhile. */
const AT_ONCE_MS: Millis = 5;

/**
 * Goes through thousands of entries while the user writes on: after each few milliseconds of work it lets
 * others have their turn.
 */
export async function inPeace<T>(
  entries: readonly T[],
  take: (entry: T, index: number) => void,
): Promise<void> {
  let end = now() + AT_ONCE_MS;
  for (const [index, entry] of entries.entries()) {
    take(entry, index);
    if (index % 32 > 0 || now() < end) continue;
    await new Promise<void>((resolve) => after(0, resolve));
    end = now() + AT_ONCE_MS;
  }
}
