import { useEffect, useEffectEvent } from 'react';
import type { Millis } from '@/model/records';
import { uptime } from '@/platform/clock';
import { offerUndo } from '@/state/offerUndo';

/** How long a link or a notice may take to close the sheets. */
const LEAD_MS: Millis = 1500;

let leadingUntil: Millis = 0;

/** Call this when a link or a notice is about to open another screen. */
export function leadElsewhere(): void {
  leadingUntil = uptime() + LEAD_MS;
}

/**
 * For sheets with something from another application that the user may have changed: when a link or a notice closes
 * the sheet, offers to reopen it.
 */
export function useOfferAgain(reopen: () => void): void {
  const again = useEffectEvent(reopen);
  useEffect(
    () => () => {
      if (uptime() < leadingUntil) offerUndo('Closed what you hadn’t saved yet', () => again());
    },
    [],
  );
}
