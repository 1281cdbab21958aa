import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { tellOf } from '@/state/happenings';

/** Between two moves of a list that is being scrolled. */
const PAUSE_MS: Millis = 300;

let last: Millis = Number.NEGATIVE_INFINITY;

/** Call it whenever a list moves. */
export function noteScroll(): void {
  last = now();
  tellOf('scrolled');
}

/** Nobody looks at what plays by itself then, and the list needs the time. */
export const isScrolling = (): boolean => now() - last < PAUSE_MS;
