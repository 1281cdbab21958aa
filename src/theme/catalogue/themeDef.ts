import type { CheckStyle } from '../marks/PlusCheck';
import type { RingStyle } from '../marks/ringPath';
import type { StrikeStyle } from '../marks/strikeShape';
import type { MarkStyle } from '../marks/ThemeMark';
import { type GivenColours, type Palette, withSurfaces } from '../palette';
import type { ThemeKind, ThemeOf } from './themeKinds';

export type GemRarity = 'common' | 'uncommon' | 'rare' | 'epic' | 'legendary' | 'mythic';

/** A theme's decorations, by the names of their drawings. */
export type ThemePlus = {
  readonly check: CheckStyle;
  /** The line through ticked items. */
  readonly strike: StrikeStyle;
  /** The ring around a day in the calendar. */
  readonly ring: RingStyle;
  /** Replaces the squiggle after the application's name. */
  readonly mark: MarkStyle;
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
type ThemeRow = {
  readonly name: string;
  readonly plus?: ThemePlus;
  readonly seasonal?: ThemeSeason;
  /** Ignores the appearance setting: both sides have dark colours. */
  readonly alwaysDark?: true;
  readonly gem?: GemRarity;
  readonly light: GivenColours;
  readonly dark: GivenColours;
};

/** The additional properties that each kind of theme must have. */
type Needed = {
  readonly classic: unknown;
  readonly plus: { readonly plus: ThemePlus };
  readonly seasonal: { readonly plus: ThemePlus; readonly seasonal: ThemeSeason };
  readonly gem: { readonly plus: ThemePlus; readonly gem: GemRarity };
};

export type RowOf<Kind extends ThemeKind> = ThemeRow & Needed[Kind];

export type ThemeDef = Omit<ThemeRow, 'light' | 'dark'> & {
  readonly id: string;
  /** Colours only, no decorations. */
  readonly classic: boolean;
  readonly light: Palette;
  readonly dark: Palette;
};

/** Computes the palettes only when they are first read: a start needs only those of the current theme. */
export function defineTheme(id: string, row: ThemeRow): ThemeDef {
  let light: Palette | undefined;
  let dark: Palette | undefined;
  return {
    ...row,
    id,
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

/** Themes by their ids. */
export type Themes = Readonly<Record<string, ThemeDef>>;

/** Makes the themes of one kind. The default theme has a file of its own. */
export function defineThemes<Kind extends ThemeKind>(
  rows: {
    readonly [Id in Exclude<ThemeOf<Kind>, 'ruvo'>]: RowOf<Kind>;
  },
): Themes {
  const entries = Object.entries<ThemeRow>(rows);
  return Object.fromEntries(entries.map(([id, row]) => [id, defineTheme(id, row)]));
}
