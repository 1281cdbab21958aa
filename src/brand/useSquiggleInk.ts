import type { Colour } from '@/theme/colour';
import { useThemeOptional } from '@/theme/useTheme';

/** The colour of the squiggle and other hand-drawn lines: `asked`, or grey in Low Sensory. */
export function useSquiggleInk(asked: Colour): Colour {
  const theme = useThemeOptional();
  return theme?.lowSensory ? theme.colors.secondary : asked;
}
