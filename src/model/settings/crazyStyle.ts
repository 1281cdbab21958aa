import type { Settings } from '@/model/settings';

/** The values that these settings have while Crazy Style is on. */
const NEEDS = { lowSensory: false, reduceMotion: false, funExtras: true, haptics: true } as const;

const NAMES = Object.keys(NEEDS) as readonly (keyof typeof NEEDS)[];

/** The change that turns Crazy Style on. It remembers which settings it overwrites. */
export const withCrazyStyle = (settings: Settings): Partial<Settings> => ({
  ...NEEDS,
  crazyStyle: true,
  changedByCrazy: NAMES.filter((name) => settings[name] !== NEEDS[name]),
});

/** The change that turns Crazy Style off and restores what `withCrazyStyle` overwrote. */
export function withoutCrazyStyle({ crazyStyle, changedByCrazy }: Settings): Partial<Settings> {
  if (!crazyStyle) return {};
  const changed = NAMES.filter((name) => changedByCrazy.includes(name));
  return {
    ...Object.fromEntries(changed.map((name) => [name, !NEEDS[name]])),
    crazyStyle: false,
    changedByCrazy: [],
  };
}
