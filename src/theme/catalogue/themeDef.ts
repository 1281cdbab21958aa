import { type GivenColours, type Palette, withSurfaces } from '../palette';

export type GemRarity = 'common' | 'uncommon' | 'rare' | 'epic' | 'legendary' | 'mythic';

/** What a theme draws in its own hand. */
export type ThemePlus = {
  readonly check: string;
  readonly strike: string;
  readonly ring: string;
  /** Stands in for the brand squiggle. */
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

/** One theme as its author writes it. */
export type ThemeRow = {
  readonly id: string;
  readonly name: string;
  readonly plus?: ThemePlus;
  readonly seasonal?: ThemeSeason;
  /** Worn dark whatever the appearance setting: both sides hold dark colours. */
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

/**
 * The theme of a row. Its two palettes are worked out when they are first read, so that a start
 * pays for the one it wears and not for all of them.
 */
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
