import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { type FocusRequest, useUI } from '@/state/useUI';

type TakeFocusProps = { request: FocusRequest; take: (request: FocusRequest) => void };

/**
 * Draws nothing. It hands its field the focus that was asked for, also before the field was there. The
 * same note may stand on a screen behind this one, where nobody could write in it.
 */
export function TakeFocus({ request, take }: TakeFocusProps) {
  const isInFront = useIsFocused();
  const takeIt = useEffectEvent(take);
  useEffect(() => {
    if (!isInFront) return;
    // Told while others still hear of the last change, this would have most of them drawn twice.
    queueMicrotask(() => {
      const { pendingFocus, clearPendingFocus } = useUI.getState();
      if (pendingFocus !== request) return;
      clearPendingFocus();
      takeIt(request);
    });
  }, [request, isInFront]);
  return null;
}
