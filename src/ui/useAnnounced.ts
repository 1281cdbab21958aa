import { useEffect } from 'react';
import type { Millis } from '@/model/records';
import { announce } from '@/platform/announce';
import { after } from '@/platform/clock';

/** Long enough not to interrupt the user while they type. */
const PAUSE_MS: Millis = 800;

/** Has a screen reader say these words whenever they change, such as the result of a search. */
export function useAnnounced(words: string): void {
  useEffect(() => (words ? after(PAUSE_MS, () => announce(words)) : undefined), [words]);
}
