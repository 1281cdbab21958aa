import { useTheme } from '@/theme/useTheme';
import { PlusAura } from './aura/PlusAura';
import { GemGlow } from './gem/GemGlow';
import type { Size } from './size';

/** What is always behind Today in a theme with decorations, and never moves. */
export function StillBackdrop({ crazy = false, ...size }: Size & { crazy?: boolean }) {
  const { gem } = useTheme();
  return gem ? <GemGlow gem={gem} {...size} /> : <PlusAura {...size} crazy={crazy} />;
}
