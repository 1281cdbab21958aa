import { useEffect } from 'react';
import type { EventId } from '@/model/game/events';
import { useEffects } from '@/play/effects/effects';

/** Starts the event that a tester chose in the developer settings, once the hero is at a place. */
export function useEventTest(begin: (event: EventId) => void): void {
  const asked = useEffects(({ eventTest }) => eventTest);
  useEffect(() => {
    if (!asked) return;
    useEffects.setState({ eventTest: null });
    begin(asked.id);
  }, [asked, begin]);
}
