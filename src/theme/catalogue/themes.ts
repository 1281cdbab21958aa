import { themeById } from './themeById';
import type { ThemeDef } from './themeDef';
import { THEME_KINDS } from './themeKinds';

/** Every theme, in the order in which lists show them. Naming this loads them all. */
export const THEMES: readonly ThemeDef[] = Object.keys(THEME_KINDS).map(themeById);
