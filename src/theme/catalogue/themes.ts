import { CHARACTER_THEMES } from './characterThemes';
import { DEFAULT_THEME } from './defaultTheme';
import { GEM_THEMES } from './gemThemes';
import { QUIET_THEMES } from './quietThemes';
import { SEASONAL_THEMES } from './seasonalThemes';
import { defineTheme, type ThemeDef } from './themeDef';

/** Every theme, in the order in which lists show them. */
export const THEMES: readonly ThemeDef[] = [
  DEFAULT_THEME,
  ...[...QUIET_THEMES, ...CHARACTER_THEMES, ...SEASONAL_THEMES, ...GEM_THEMES].map(defineTheme),
];
