import type { ReactNode } from 'react';
import type { Colour } from '@/theme/colour';
import { useDrawings } from '@/theme/marks/useDrawings';
import { usePassingAccent, useThemeOptional } from '@/theme/useTheme';

/** The box that a whole mark needs. Many are larger than the wave that they replace. */
export const MARK_BOX = { left: -4, top: -24, width: 84, height: 64 } as const;
export const MARK_VIEW = Object.values(MARK_BOX).join(' ');

/** Draws the mark within an `Svg`. `sw` is the stroke width. */
type DrawMark = (sw: number, ink?: Colour) => ReactNode;

/** The theme's mark, which replaces the squiggle; null if the theme has none or it isn't loaded yet. */
export function useWornMark(): DrawMark | null {
  const theme = useThemeOptional();
  const passing = usePassingAccent();
  const plus = theme?.plus;
  const drawings = useDrawings(Boolean(plus));
  if (!plus || !drawings) return null;
  const { accent, background } = theme.colors;
  return (sw, ink = passing ?? accent) => (
    <drawings.ThemeMark kind={plus.mark} ink={ink} paper={background} sw={sw} />
  );
}
