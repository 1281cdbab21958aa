import { useTheme } from '@/theme/useTheme';
import { PlusAura } from './aura/PlusAura';
import { GemGlow } from './gem/GemGlow';
import type { Size } from './size';

/** The part of the backdrop that never moves, in any theme with decorations. */
export function StillBackdrop({ crazy = false, ...size }: Size & { crazy?: boolean }) {
  const { gem } = useTheme();
  return gem ? <GemGlow gem={gem} {...size} /> : <PlusAura {...size} crazy={crazy} />;
}
