import { useEffect } from 'react';
import type { EventId } from '@/model/game/events';
import { useEffects } from '@/play/effects/effects';

/** Begins the event that a tester asked for, once the hero is at work. */
export function useEventTest(begin: (event: EventId) => void): void {
  const asked = useEffects(({ eventTest }) => eventTest);
  useEffect(() => {
    if (!asked) return;
    useEffects.setState({ eventTest: null });
    begin(asked.id);
  }, [asked, begin]);
}
