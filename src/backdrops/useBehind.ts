import type { Behind } from '@/theme/palette';
import type { ThemeContext } from '@/theme/themeContext';
import { useTheme } from '@/theme/useTheme';
import { useBackdropOn } from './useBackdropOn';

const AURA: Behind = { tint: 0.2, solid: false };
/** The stars of the Space theme: small and bright. */
const STARS: Behind = { tint: 0.33, solid: false };
const MOVING: Behind = { tint: 0.35, solid: false };
const GEM: Behind = { tint: 0.35, solid: true };

/** What the colours of notes need to know about Today's backdrop. */
export const useBehind = (): Behind | null => behindIn(useTheme(), useBackdropOn());

export function behindIn({ id, plus, gem }: ThemeContext, moving: boolean): Behind | null {
  if (!plus) return null;
  if (moving) return MOVING;
  if (gem) return GEM;
  return id === 'space' ? STARS : AURA;
}
