import { createContext, useContext } from 'react';
import type { Colour } from './colour';
import type { ThemeContext } from './themeContext';

export const ThemeValue = createContext<ThemeContext | null>(null);

/** The current theme: colours, text styles and decorations. */
export function useTheme(): ThemeContext {
  const theme = useContext(ThemeValue);
  if (!theme) throw new Error('useTheme must be used inside ThemeProvider');
  return theme;
}

/** Like `useTheme`, for views that can render before there is a theme. */
export function useThemeOptional(): ThemeContext | null {
  return useContext(ThemeValue);
}

/**
 * A colour that replaces the accent for a while. It has a context of its own, so that only views with the
 * accent re-render, not every screen.
 */
export const PassingAccent = createContext<Colour | null>(null);

/** The colour that replaces the accent right now, or null. */
export function usePassingAccent(): Colour | null {
  return useContext(PassingAccent);
}

/** The accent for text and lines, for which the one that fills buttons may be too faint. */
export function useAccentInk(): Colour {
  const { colors } = useTheme();
  return usePassingAccent() ?? colors.accentText;
}

/** The accent for fills. */
export function useAccent(): Colour {
  const { colors } = useTheme();
  return usePassingAccent() ?? colors.accent;
}
