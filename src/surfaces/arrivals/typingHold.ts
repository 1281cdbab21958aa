import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';

let heldUntil: Millis = 0;

/** For whoever takes the user to a certain place right now: no new note opens there meanwhile. */
export function holdOpenToTyping(ms: Millis = 3000): void {
  heldUntil = now() + ms;
}

export const isTypingHeld = (): boolean => now() < heldUntil;
