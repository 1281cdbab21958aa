import type { Millis } from '@/model/records';
import { uptime } from '@/platform/clock';

let heldUntil: Millis = 0;

/** Keeps "open to typing" from opening a new note for a moment, while a link or notice shows a certain note. */
export function holdOpenToTyping(ms: Millis = 3000): void {
  heldUntil = uptime() + ms;
}

export const isTypingHeld = (): boolean => uptime() < heldUntil;
