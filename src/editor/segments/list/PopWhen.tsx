import { type ReactNode, useEffect, useState } from 'react';
import Animated from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { isCrazy } from '@/ui/motion/crazy';
import { springBack } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useTurnedOn } from '@/ui/motion/useTurnedOn';
import { LuckyBurst } from './LuckyBurst';
import { tickLuck } from './tickLuck';

type PopWhenProps = { on: boolean; children: ReactNode };

/** Lets its content jump when something comes true, and not when it was true before. */
export function PopWhen({ on, children }: PopWhenProps) {
  return useTurnedOn(on) ? <Popping>{children}</Popping> : children;
}

// Only this one listens to anything: a list has hundreds of boxes, and one is ticked at a time.
function Popping({ children }: { children: ReactNode }) {
  const reduced = useReducedMotion();
  const [luck] = useState(() =>
    reduced ? null : tickLuck(useNotes.getState().settings.funExtras, isCrazy(), Math.random),
  );
  const cheer = luck?.cheer;
  useEffect(() => {
    if (cheer) useUI.getState().showToast({ kind: 'fun', message: cheer, durationMs: 1400 });
  }, [cheer]);
  return (
    <Animated.View style={springBack(reduced)}>
      {children}
      {luck?.bursts && <LuckyBurst />}
    </Animated.View>
  );
}
