import { useNavigationState } from 'expo-router/react-navigation';
import { type ReactNode, useEffect, useState } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { whenNotWriting } from '@/state/whenNotWriting';

/** How many screens under the one in front stay as they were left, with their scroll position. */
const KEPT = 6;

/** How long to wait, so that the new screen is rendered first. */
const SETTLED_MS: Millis = 1000;

/**
 * Holds a screen of a tab's stack. Pages lead on to pages, and each that stays rendered makes the next one
 * slower. One far below the screen in front is unmounted until the user is on the way back to it. The tab's
 * own screen always stays: a tap on the tab leads there at once.
 */
export function LetGo({ routeKey, children }: { routeKey: string; children: ReactNode }) {
  const isFar = useNavigationState(({ routes, index }) => {
    const place = routes.findIndex(({ key }) => key === routeKey);
    return place > 0 && index - place > KEPT;
  });
  const [isGone, setGone] = useState(false);
  if (isGone && !isFar) setGone(false);
  useEffect(() => {
    if (!isFar) return;
    // A column of notes that is unmounted ends the edit, also one that has begun on another screen.
    let stop = after(SETTLED_MS, () => {
      stop = whenNotWriting(() => setGone(true));
    });
    return () => stop();
  }, [isFar]);
  return isGone ? null : children;
}
