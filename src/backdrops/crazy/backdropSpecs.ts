import type { DecoratedTheme } from '@/theme/catalogue/themeKinds';

export type Motion = 'fall' | 'rise' | 'twinkle' | 'bounce' | 'trail' | 'sweep';

export type BackdropSpec = {
  readonly motion: Motion;
  /** How many of the theme's own check marks move. */
  readonly count: number;
  /** How long each takes for one pass. */
  readonly seconds: number;
  readonly extra?: 'stars' | 'shootingStar' | 'waves' | 'glint';
};

const row = (
  motion: Motion,
  count: number,
  seconds: number,
  extra?: BackdropSpec['extra'],
): BackdropSpec => ({ motion, count, seconds, extra });

/** What moves behind Today in Crazy Style, by theme. */
export const BACKDROPS: Readonly<Record<DecoratedTheme, BackdropSpec>> = {
  fyp: row('rise', 10, 9),
  rose: row('rise', 10, 16),
  gamer: row('fall', 10, 9),
  bigdog: row('fall', 12, 8),
  bananas: row('bounce', 5, 11),
  aussie: row('bounce', 3, 9),
  cat: row('trail', 8, 9),
  butler: row('rise', 6, 22),
  goal: row('bounce', 3, 7),
  brb: row('twinkle', 14, 4),
  surfer: row('rise', 6, 18, 'waves'),
  spooky: row('fall', 8, 16),
  xmas: row('fall', 9, 15, 'stars'),
  agent: row('sweep', 1, 12),
  sweetie: row('fall', 12, 13),
  space: row('rise', 5, 30, 'shootingStar'),
  terminal: row('fall', 12, 10),
  summer: row('rise', 6, 24),
  autumn: row('fall', 12, 14),
  winter: row('fall', 16, 18),
  spring: row('fall', 12, 14),
  halloween: row('fall', 8, 14),
  christmas: row('fall', 10, 14, 'stars'),
  boxingday: row('fall', 9, 14),
  thanksgiving: row('fall', 12, 14),
  newyear: row('twinkle', 9, 3),
  july4: row('twinkle', 9, 3),
  lunarnewyear: row('rise', 8, 16),
  ramadan: row('twinkle', 8, 6, 'stars'),
  diwali: row('rise', 9, 16),
  muertos: row('fall', 10, 14),
  holi: row('rise', 12, 12),
  hanukkah: row('twinkle', 8, 6),
  kwanzaa: row('twinkle', 7, 6),
  stpatricks: row('fall', 12, 14),
  sapphire: row('twinkle', 10, 5, 'glint'),
  emerald: row('twinkle', 10, 5, 'glint'),
  ruby: row('twinkle', 10, 5, 'glint'),
  obsidian: row('twinkle', 12, 4, 'glint'),
  opal: row('twinkle', 14, 4, 'glint'),
  royalhotdog: row('fall', 10, 12, 'glint'),
  wiggleton: row('rise', 12, 13, 'glint'),
};
