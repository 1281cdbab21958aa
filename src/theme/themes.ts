import { DEFAULT_ROW, EVERYDAY_THEMES } from './everydayThemes';
import { defineTheme, type ThemeDef } from './themeDef';

export const DEFAULT_THEME = defineTheme(DEFAULT_ROW);

/** Every theme, in the order in which lists show them. */
export const THEMES: readonly ThemeDef[] = [DEFAULT_THEME, ...EVERYDAY_THEMES.map(defineTheme)];

/** The theme with exactly that id, or the default one. */
export function themeById(id: string): ThemeDef {
  return THEMES.find((theme) => theme.id === id) ?? DEFAULT_THEME;
}

/** The theme a user wears: a gem theme only once it was won, any other as chosen. */
export function wornTheme(id: string, gemsWon: readonly string[]): ThemeDef {
  const theme = themeById(id);
  return theme.gem && !gemsWon.includes(theme.id) ? DEFAULT_THEME : theme;
}
