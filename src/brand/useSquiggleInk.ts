import type { Colour } from '@/theme/colour';
import { useThemeOptional } from '@/theme/useTheme';

/** The colour of a line drawn by hand: the one asked for, or a quiet grey while the user wants it calm. */
export function useSquiggleInk(asked: Colour): Colour {
  const theme = useThemeOptional();
  return theme?.lowSensory ? theme.colors.secondary : asked;
}
