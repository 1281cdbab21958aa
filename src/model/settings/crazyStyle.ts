import type { Settings } from '@/model/settings';

/** Crazy Style can't be seen or felt without these. */
const NEEDS = { lowSensory: false, reduceMotion: false, funExtras: true, haptics: true } as const;

const NAMES = Object.keys(NEEDS) as readonly (keyof typeof NEEDS)[];

/** Turns Crazy Style on with all that it needs, and remembers which settings that changes. */
export const withCrazyStyle = (settings: Settings): Partial<Settings> => ({
  ...NEEDS,
  crazyStyle: true,
  changedByCrazy: NAMES.filter((name) => settings[name] !== NEEDS[name]),
});

/** Turns it off, and gives those settings back. */
export function withoutCrazyStyle({ crazyStyle, changedByCrazy }: Settings): Partial<Settings> {
  if (!crazyStyle) return {};
  const changed = NAMES.filter((name) => changedByCrazy.includes(name));
  return {
    ...Object.fromEntries(changed.map((name) => [name, !NEEDS[name]])),
    crazyStyle: false,
    changedByCrazy: [],
  };
}
