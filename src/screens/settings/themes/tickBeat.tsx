import { useIsFocused } from 'expo-router';
import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import type { Millis } from '@/model/records';
import { every } from '@/platform/clock/every';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';

const BEAT_MS: Millis = 1400;

const Beat = createContext(0);

/** Lets the samples among its children tick and untick themselves, while their screen is shown. */
export function TickBeat({ children }: { children: ReactNode }) {
  const reduced = useReducedMotion();
  const shown = useIsFocused();
  const [beat, setBeat] = useState(0);
  useEffect(() => {
    if (reduced || !shown) return;
    return whileIdle(() => every(BEAT_MS, () => setBeat((last) => last + 1)));
  }, [reduced, shown]);
  return <Beat value={beat}>{children}</Beat>;
}

/** Ticked for two beats out of three, out of step with the neighbours. */
export const useTicked = (place: number): boolean => (useContext(Beat) + place) % 3 !== 0;
