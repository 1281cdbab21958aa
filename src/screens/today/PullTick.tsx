import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';

/** From this distance on, the list was pulled on purpose. */
const FAR = 90;

/** Gives a haptic when the user has pulled Today far. */
export function PullTick() {
  const inFront = useIsFocused();
  const isFelt = useNotes(({ settings }) => settings.funExtras) && inFront;
  useEffect(() => {
    if (!isFelt) return;
    let last = 0;
    return hearOf('pulled', (distance) => {
      if (last <= FAR && distance > FAR) void impactAsync('rigid');
      last = distance;
    });
  }, [isFelt]);
  return null;
}
