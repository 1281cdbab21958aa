import type { ReactNode } from 'react';
import type { Colour } from '@/theme/colour';
import { useDrawings } from '@/theme/marks/useDrawings';
import { usePassingAccent, useThemeOptional } from '@/theme/useTheme';

/** The box that shows a whole mark: many reach beyond the wave that they stand for. */
export const MARK_BOX = { left: -4, top: -24, width: 84, height: 64 } as const;
export const MARK_VIEW = Object.values(MARK_BOX).join(' ');

/** Draws the mark for an `Svg`, with lines so wide. */
type DrawMark = (sw: number, ink?: Colour) => ReactNode;

/** What stands in the place of the squiggle, if the theme has something and it is there already. */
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
