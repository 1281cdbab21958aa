import type { Behind } from '@/theme/palette';
import type { ThemeContext } from '@/theme/themeContext';
import { useTheme } from '@/theme/useTheme';
import { useBackdropOn } from './useBackdropOn';

const AURA: Behind = { tint: 0.2, solid: false };
/** Small and bright. */
const STARS: Behind = { tint: 0.33, solid: false };
const MOVING: Behind = { tint: 0.35, solid: false };
const GEM: Behind = { tint: 0.35, solid: true };

/** What is behind Today, as far as its notes must know. */
export const useBehind = (): Behind | null => behindIn(useTheme(), useBackdropOn());

export function behindIn({ id, plus, gem }: ThemeContext, moving: boolean): Behind | null {
  if (!plus) return null;
  if (moving) return MOVING;
  if (gem) return GEM;
  return id === 'space' ? STARS : AURA;
}
