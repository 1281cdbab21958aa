/** What each thing is worth in experience. A list counts as often as its combo is long, up to 5 times. */
export const XP = { tick: 10, list: 50, shiny: 100, crit: 25 } as const;

/** The title of each level. All further levels have the last one. */
const LEVEL_TITLES = [
  'List Rookie',
  'Tick Apprentice',
  'Checkbox Cadet',
  'Errand Runner',
  'Note Ninja',
  'Squiggle Scout',
  'Task Tamer',
  'Done Dealer',
  'Checklist Champ',
  'Productivity Pal',
  'List Legend',
  'Tick Titan',
  'Master of Lists',
  'Grand Squiggler',
  'Absolute Unit',
  'Ascended Being',
] as const;

export type CrazyLevel = {
  /** From 1. */
  readonly level: number;
  readonly title: string;
  /** Gained since the level began. */
  readonly into: number;
  /** What the whole level takes. */
  readonly need: number;
};

const FIRST_LEVEL_XP = 100;

/** The title of a level, in capitals. */
export const levelTitle = (level: number): string =>
  (LEVEL_TITLES[Math.min(level, LEVEL_TITLES.length) - 1] ?? '').toUpperCase();

/** The level for an amount of experience. Each level takes a quarter more than the one before. */
export function levelFor(xp: number): CrazyLevel {
  let level = 1;
  let start = 0;
  let need = FIRST_LEVEL_XP;
  while (xp >= start + need) {
    start += need;
    need = Math.round(need * 1.25);
    level += 1;
  }
  return { level, title: levelTitle(level), into: xp - start, need };
}

/** The level that this gain reached, if it reached one. */
export function levelUp(before: { readonly xp: number }, after: { readonly xp: number }) {
  const { level } = levelFor(after.xp);
  return level > levelFor(before.xp).level ? level : null;
}
