import { useEffect, useEffectEvent } from 'react';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { offerUndo } from '@/state/offerUndo';

/** How long a link or a notice may take to close the sheets. */
const LEAD_MS: Millis = 1500;

let ledAt: Millis = 0;

/** Call this when a link or a notice is about to open another screen. */
export function leadElsewhere(): void {
  ledAt = now();
}

/**
 * For sheets with something from another application that the user may have changed: when a link or a notice closes
 * the sheet, offers to reopen it.
 */
export function useOfferAgain(reopen: () => void): void {
  const again = useEffectEvent(reopen);
  useEffect(
    () => () => {
      if (now() - ledAt < LEAD_MS) offerUndo('Closed what you hadn’t saved yet', () => again());
    },
    [],
  );
}
