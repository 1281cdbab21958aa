import { createContext, useContext } from 'react';
import type { Colour } from './colour';
import type { ThemeContext } from './themeContext';

export const ThemeValue = createContext<ThemeContext | null>(null);

/** What is worn here: colours, text styles and decorations. */
export function useTheme(): ThemeContext {
  const theme = useContext(ThemeValue);
  if (!theme) throw new Error('useTheme must be used inside ThemeProvider');
  return theme;
}

/** The same for views that can be drawn before there is a theme. */
export function useThemeOptional(): ThemeContext | null {
  return useContext(ThemeValue);
}

/**
 * A colour that takes the accent's place for a while. It has a context of its own, so that only what
 * shows the accent is drawn again, not every screen.
 */
export const PassingAccent = createContext<Colour | null>(null);

/** The colour in the accent's place right now, or null. */
export function usePassingAccent(): Colour | null {
  return useContext(PassingAccent);
}

/** The accent to draw lines or write in: what fills a button well may be too faint for them. */
export function useAccentInk(): Colour {
  const { colors } = useTheme();
  return usePassingAccent() ?? colors.accentText;
}

/** The accent to fill something with. */
export function useAccent(): Colour {
  const { colors } = useTheme();
  return usePassingAccent() ?? colors.accent;
}
