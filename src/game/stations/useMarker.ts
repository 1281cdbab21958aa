import { useEffect } from 'react';
import { type SharedValue, useFrameCallback, useSharedValue } from 'react-native-reanimated';
import type { Millis } from '@/model/records';

type Marker = { readonly place: SharedValue<number>; readonly restart: () => void };

/**
 * The position of a marker that moves from 0 to 1 in `periodMs` and back again, also with reduced motion. With null it
 * stops, and later continues from there.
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
