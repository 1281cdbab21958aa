import { themeById } from './themeById';
import type { ThemeDef } from './themeDef';
import { THEME_KINDS } from './themeKinds';

/** Every theme, in the order of the lists in the settings. Importing this loads the whole catalogue. */
export const THEMES: readonly ThemeDef[] = Object.keys(THEME_KINDS).map(themeById);
