import { CHARACTER_THEMES } from './characterThemes';
import { GEM_THEMES } from './gemThemes';
import { BRAND } from './palette';
import { QUIET_THEMES } from './quietThemes';
import { SEASONAL_THEMES } from './seasonalThemes';
import { defineTheme, type ThemeDef } from './themeDef';

export const DEFAULT_THEME = defineTheme({
  id: 'ruvo',
  name: 'Vellumary',
  light: {
    background: BRAND.paper,
    accent: BRAND.blue,
    navBar: '#EEF1F6',
    navPill: '#DCE6FB',
  },
  dark: {
    background: BRAND.deepNavy,
    accent: BRAND.blue,
    accentText: '#7AA5F8',
    onAccent: '#FFFFFF',
    accentSoft: '#172B52',
    accentSoftText: '#8FB3FF',
    cell: '#16213A',
    divider: '#223049',
    navBar: '#131D30',
    navPill: '#1F3A73',
  },
});

/** Every theme, in the order in which lists show them. */
export const THEMES: readonly ThemeDef[] = [
  DEFAULT_THEME,
  ...[...QUIET_THEMES, ...CHARACTER_THEMES, ...SEASONAL_THEMES, ...GEM_THEMES].map(defineTheme),
];

/** The theme with exactly that id, or the default one. */
export function themeById(id: string): ThemeDef {
  return THEMES.find((theme) => theme.id === id) ?? DEFAULT_THEME;
}

/** The theme a user wears: a gem theme only once it was won, any other as chosen. */
export function wornTheme(id: string, gemsWon: readonly string[]): ThemeDef {
  const theme = themeById(id);
  return theme.gem && !gemsWon.includes(theme.id) ? DEFAULT_THEME : theme;
}
