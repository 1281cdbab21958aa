import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { hearOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';

/** So far beyond its top, the list has been pulled on purpose. */
const FAR = 90;

/** Lets a finger feel that it has pulled Today far. */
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
