import { type ReactNode, useEffect, useState } from 'react';
import Animated from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { isCrazy } from '@/ui/motion/crazy';
import { springBack } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useTurnedOn } from '@/ui/motion/useTurnedOn';
import { OffTick } from './OffTick';
import { tickLuck } from './tickLuck';

type PoppingProps = { size: number; children: ReactNode };
type PopWhenProps = PoppingProps & { on: boolean };

/** Makes its content jump when `on` becomes true, but not when it was true from the start. */
export function PopWhen({ on, size, children }: PopWhenProps) {
  return useTurnedOn(on) ? <Popping size={size}>{children}</Popping> : children;
}

// Hooks belong here, not in `PopWhen`: a list has hundreds of boxes, and one is ticked at a time.
function Popping({ size, children }: PoppingProps) {
  const reduced = useReducedMotion();
  const [luck] = useState(() =>
    reduced ? null : tickLuck(useNotes.getState().settings.funExtras, isCrazy(), Math.random),
  );
  const cheer = luck?.cheer;
  useEffect(() => {
    const { toast, showToast } = useUI.getState();
    if (!cheer || toast) return;
    showToast({ kind: 'fun', message: cheer, durationMs: 1400, inPassing: true });
  }, [cheer]);
  return (
    <Animated.View style={springBack(reduced)}>
      {children}
      <OffTick size={size} isLucky={luck?.bursts ?? false} />
    </Animated.View>
  );
}
