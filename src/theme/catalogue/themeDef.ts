import { type GivenColours, type Palette, withSurfaces } from '../palette';

export type GemRarity = 'common' | 'uncommon' | 'rare' | 'epic' | 'legendary' | 'mythic';

/** A theme's decorations, by the names of their drawings. */
export type ThemePlus = {
  readonly check: string;
  readonly strike: string;
  readonly ring: string;
  /** Replaces the squiggle after the application's name. */
  readonly mark: string;
  readonly tagline: string;
};

/** When a theme is offered. */
type ThemeSeason = {
  readonly kind: 'season' | 'holiday';
  /** The season, or the id of the holiday's window. */
  readonly id: string;
  readonly about: string;
};

/** A theme as it is defined in the catalogue. */
export type ThemeRow = {
  readonly id: string;
  readonly name: string;
  readonly plus?: ThemePlus;
  readonly seasonal?: ThemeSeason;
  /** Ignores the appearance setting: both sides have dark colours. */
  readonly alwaysDark?: true;
  readonly gem?: GemRarity;
  readonly light: GivenColours;
  readonly dark: GivenColours;
};

export type ThemeDef = Omit<ThemeRow, 'light' | 'dark'> & {
  /** Colours only, no decorations. */
  readonly classic: boolean;
  readonly light: Palette;
  readonly dark: Palette;
};

/** Computes the palettes only when they are first read: a start needs only those of the current theme. */
export function defineTheme(row: ThemeRow): ThemeDef {
  let light: Palette | undefined;
  let dark: Palette | undefined;
  return {
    ...row,
    classic: !row.plus,
    get light() {
      light ??= withSurfaces(row.light, row.alwaysDark ?? false);
      return light;
    },
    get dark() {
      dark ??= withSurfaces(row.dark, true);
      return dark;
    },
  };
}

export const defineThemes = (rows: readonly ThemeRow[]): readonly ThemeDef[] =>
  rows.map(defineTheme);
