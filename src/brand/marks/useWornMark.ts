import type { Colour } from '@/theme/colour';
import { usePassingAccent, useThemeOptional } from '@/theme/useTheme';
import { useDrawnMarks } from './drawnMarks';
import { isGlyph } from './ThemeMark';

export type WornMark = { readonly kind: string; readonly ink: Colour; readonly paper: Colour };

/** What stands in the place of the squiggle, if the theme has something and it is there already. */
export function useWornMark(): WornMark | null {
  const theme = useThemeOptional();
  const passing = usePassingAccent();
  const kind = theme?.plus?.mark;
  const isDrawn = kind !== undefined && !isGlyph(kind);
  const drawn = useDrawnMarks(isDrawn);
  if (!theme || !kind || (isDrawn && !drawn)) return null;
  return { kind, ink: passing ?? theme.colors.accent, paper: theme.colors.background };
}
