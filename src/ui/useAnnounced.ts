import { useEffect } from 'react';
import type { Millis } from '@/model/records';
import { announce } from '@/platform/announce';
import { after } from '@/platform/clock';

/** Whoever types on isn't interrupted. */
const PAUSE_MS: Millis = 800;

/** Has a screen reader say what a search came to, each time that is something else. */
export function useAnnounced(words: string): void {
  useEffect(() => (words ? after(PAUSE_MS, () => announce(words)) : undefined), [words]);
}
