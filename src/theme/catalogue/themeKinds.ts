/**
 * The catalogue file that defines a theme. Seasonal themes are available only on their days, and gem themes
 * only after the user has won them.
 */
export type ThemeKind = 'classic' | 'plus' | 'seasonal' | 'gem';

/**
 * Every theme, in the order of the lists in the settings. A start chooses from this list, and so loads only
 * the catalogue file of the chosen theme.
 */
export const THEME_KINDS = {
  ruvo: 'classic',
  scratchpad: 'classic',
  mono: 'classic',
  redpen: 'classic',
  lavender: 'classic',
  sticky: 'classic',
  terminal: 'plus',
  paper: 'classic',
  midnight: 'classic',
  forest: 'classic',
  ocean: 'classic',
  sunset: 'classic',
  fyp: 'plus',
  rose: 'plus',
  gamer: 'plus',
  bigdog: 'plus',
  bananas: 'plus',
  aussie: 'plus',
  cat: 'plus',
  butler: 'plus',
  goal: 'plus',
  brb: 'plus',
  surfer: 'plus',
  spooky: 'seasonal',
  xmas: 'seasonal',
  agent: 'plus',
  sweetie: 'plus',
  space: 'plus',
  summer: 'seasonal',
  autumn: 'seasonal',
  winter: 'seasonal',
  spring: 'seasonal',
  halloween: 'seasonal',
  christmas: 'seasonal',
  boxingday: 'seasonal',
  thanksgiving: 'seasonal',
  newyear: 'seasonal',
  july4: 'seasonal',
  lunarnewyear: 'seasonal',
  ramadan: 'seasonal',
  diwali: 'seasonal',
  muertos: 'seasonal',
  holi: 'seasonal',
  hanukkah: 'seasonal',
  kwanzaa: 'seasonal',
  stpatricks: 'seasonal',
  sapphire: 'gem',
  emerald: 'gem',
  ruby: 'gem',
  obsidian: 'gem',
  opal: 'gem',
  royalhotdog: 'gem',
  wiggleton: 'gem',
} as const satisfies Readonly<Record<string, ThemeKind>>;

type ThemeId = keyof typeof THEME_KINDS;

/** Themes with drawings of their own. Tables keyed by this type need an entry for each. */
export type DecoratedTheme = ThemeOf<'plus' | 'seasonal' | 'gem'>;

/** The ids of the themes of one kind. */
export type ThemeOf<Kind extends ThemeKind> = {
  [Id in ThemeId]: (typeof THEME_KINDS)[Id] extends Kind ? Id : never;
}[ThemeId];
