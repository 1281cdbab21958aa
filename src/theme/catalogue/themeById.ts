import { DEFAULT_THEME } from './defaultTheme';
import type { ThemeDef } from './themeDef';
import { THEMES } from './themes';

/** The theme with exactly that id, or the default one. */
export function themeById(id: string): ThemeDef {
  // Naming `THEMES` loads them all, which most starts can do without.
  if (id === DEFAULT_THEME.id) return DEFAULT_THEME;
  return THEMES.find((theme) => theme.id === id) ?? DEFAULT_THEME;
}

/** The theme a user wears: a gem theme only once it was won, any other as chosen. */
export function wornTheme(id: string, gemsWon: readonly string[]): ThemeDef {
  const theme = themeById(id);
  return theme.gem && !gemsWon.includes(theme.id) ? DEFAULT_THEME : theme;
}
