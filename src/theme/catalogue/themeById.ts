import { own } from '@/model/own';
import { CLASSIC_THEMES } from './classicThemes';
import { DEFAULT_THEME } from './defaultTheme';
import { GEM_THEMES } from './gemThemes';
import { PLUS_THEMES } from './plusThemes';
import { SEASONAL_THEMES } from './seasonalThemes';
import type { ThemeDef, Themes } from './themeDef';
import { THEME_KINDS, type ThemeKind } from './themeKinds';

/** Functions, because a bundled file is only evaluated when one of its exports is first read. */
const THEMES_OF: Readonly<Record<ThemeKind, () => Themes>> = {
  classic: () => CLASSIC_THEMES,
  plus: () => PLUS_THEMES,
  seasonal: () => SEASONAL_THEMES,
  gem: () => GEM_THEMES,
};

/** The theme with exactly that id, or the default one. */
export function themeById(id: string): ThemeDef {
  const kind = id === DEFAULT_THEME.id ? undefined : own(THEME_KINDS, id);
  return (kind && own(THEMES_OF[kind](), id)) ?? DEFAULT_THEME;
}

/** The theme that the user has chosen, unless it is a gem theme that they haven't won. */
export function wornTheme(id: string, gemsWon: readonly string[]): ThemeDef {
  const theme = themeById(id);
  return theme.gem && !gemsWon.includes(theme.id) ? DEFAULT_THEME : theme;
}
