import { useEffect } from 'react';
import { type SharedValue, useFrameCallback, useSharedValue } from 'react-native-reanimated';
import type { Millis } from '@/model/records';

type Marker = { readonly place: SharedValue<number>; readonly restart: () => void };

/**
 * The place of a marker that runs from 0 to 1 in so long and back again, also under Reduce Motion. It
 * stands still without a time, and goes on from there at its new speed.
 */
export function useMarker(periodMs: Millis | null): Marker {
  const place = useSharedValue(0);
  const phase = useSharedValue(0);
  const period = useSharedValue(1000);
  const frames = useFrameCallback(({ timeSincePreviousFrame }) => {
    const next = (phase.get() + (timeSincePreviousFrame ?? 0) / period.get()) % 2;
    phase.set(next);
    place.set(next <= 1 ? next : 2 - next);
  }, false);
  useEffect(() => {
    if (periodMs === null) return;
    period.set(periodMs);
    frames.setActive(true);
    return () => frames.setActive(false);
  }, [periodMs, period, frames]);
  const restart = () => {
    phase.set(0);
    place.set(0);
  };
  return { place, restart };
}
